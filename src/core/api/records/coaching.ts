/*
 * Types the exchange between a user and a coach, human or AI: the chat, the reports, what the
 * coach may see, and the coach's page, ratings and application. The shapes stand alone, but the
 * coach's name recurs in several of them under different field names, so code that shows it has to
 * pick the right one for each answer.
 */
import type { Amount } from './amount';

export interface CoachChatMessage {
  id: number;
  /** "ai", "coach" or "client". */
  sender_type: string;
  content: string;
  created_at: string;
  coach_display_name?: string | null;
}

/**
 * The user can write to both or to the AI alone; there is no value for the coach alone.
 */
export interface CoachChatFields {
  content: string;
  recipient: 'both' | 'ai';
  steps_today?: number;
  walking_minutes_today?: number;
}

/** The human coach who follows the user; without a name there is none. */
export interface CoachInfo {
  user_id?: number;
  display_name?: string | null;
  /**
   * The name can stand here or in `display_name`, so both have to be empty before concluding that
   * there is no coach.
   */
  coach_display_name?: string | null;
}

export interface CoachReport {
  id: number;
  period_start: string;
  period_end: string;
  coach_name?: string | null;
  read_by_client_at?: string | null;
  notes?: string | null;
  /**
   * The figures can be missing as a whole, and so can each part, so every level needs its own
   * check.
   */
  report_data?: {
    summary?: { avg_calories?: Amount | null; avg_protein?: Amount | null; total_meals?: Amount | null };
    check_ins?: { check_in_date: string; weight_kg: Amount | null }[];
    activities?: { activity_type: string; total_minutes: number; sessions: number }[];
  } | null;
}

export interface CoachPrivacy {
  coach_can_see_blood: boolean;
  coach_can_see_photos: boolean;
  /** Hides the user from the coach's list without ending the link. */
  coach_revoked: boolean;
}

export interface CoachProfile {
  /** @needed */
  user_id: number;
  display_name?: string | null;
  photo_url?: string | null;
  avatar_url?: string | null;
  average_rating?: Amount | null;
  ratings_count?: number;
  active_clients?: number;
  monthly_price_eur?: Amount | null;
  bio?: string | null;
  languages?: string[];
  specialties?: string[];
  qualification?: { category: string; profession?: string | null } | null;
  qualification_types?: string[];
}

/** What coaches read and write of their own page. */
export interface OwnCoachProfile {
  bio?: string | null;
}

export interface CoachRating {
  rating: number;
  comment?: string | null;
}

/**
 * The three `has_` flags tell only whether a document is there, not what it holds.
 */
export interface CoachApplication {
  /** "pending", "active", "suspended" or "rejected". */
  status: string;
  review_note: string | null;
  first_name: string;
  last_name: string;
  professional_email: string;
  phone: string;
  applied_at: string | null;
  reviewed_at: string | null;
  qualification_types: string[];
  has_id_card: boolean;
  has_electricity_bill: boolean;
  has_diploma: boolean;
}

/**
 * `shouldShow` can be true without a message, and a message can lack its title or body.
 */
export interface CoachRecruitCheckResult {
  shouldShow: boolean;
  message?: { title?: string; body?: string } | null;
}
