import { amount, flag, id, list, maybe, number, type Of, optional, orNull, record, text } from '@/core/api/shapes';

export type CoachChatMessage = Of<typeof CoachChatMessage>;
export const CoachChatMessage = record({
  id,
  /** "ai", "coach" or "client". */
  sender_type: text,
  content: text,
  created_at: text,
  coach_display_name: maybe(text),
});

export interface CoachChatFields {
  content: string;
  recipient: 'both' | 'ai';
  steps_today?: number;
  walking_minutes_today?: number;
}

/** The human coach who follows the user; without a name there is none. */
export type CoachInfo = Of<typeof CoachInfo>;
export const CoachInfo = record({
  user_id: optional(id),
  display_name: maybe(text),
  coach_display_name: maybe(text),
});

export type CoachReport = Of<typeof CoachReport>;
export const CoachReport = record({
  id,
  period_start: text,
  period_end: text,
  coach_name: maybe(text),
  read_by_client_at: maybe(text),
  notes: maybe(text),
  report_data: maybe(
    record({
      summary: optional(
        record({ avg_calories: maybe(amount), avg_protein: maybe(amount), total_meals: maybe(amount) }),
      ),
      check_ins: optional(list(record({ check_in_date: text, weight_kg: orNull(amount) }))),
      activities: optional(list(record({ activity_type: text, total_minutes: number, sessions: number }))),
    }),
  ),
});

export type CoachPrivacy = Of<typeof CoachPrivacy>;
export const CoachPrivacy = record({
  coach_can_see_blood: flag,
  coach_can_see_photos: flag,
  /** Hides the user from the coach's list without ending the link. */
  coach_revoked: flag,
});

export type CoachProfile = Of<typeof CoachProfile>;
export const CoachProfile = record({
  user_id: id,
  display_name: maybe(text),
  photo_url: maybe(text),
  avatar_url: maybe(text),
  average_rating: maybe(amount),
  ratings_count: optional(number),
  active_clients: optional(number),
  monthly_price_eur: maybe(amount),
  bio: maybe(text),
  languages: optional(list(text)),
  specialties: optional(list(text)),
  qualification: maybe(record({ category: text, profession: maybe(text) })),
  qualification_types: optional(list(text)),
});

/** What coaches read and write of their own page. */
export type OwnCoachProfile = Of<typeof OwnCoachProfile>;
export const OwnCoachProfile = record({ bio: maybe(text) });

export type CoachRating = Of<typeof CoachRating>;
export const CoachRating = record({
  rating: number,
  comment: maybe(text),
});

export type CoachApplication = Of<typeof CoachApplication>;
export const CoachApplication = record({
  /** "pending", "active", "suspended" or "rejected". */
  status: text,
  review_note: orNull(text),
  first_name: text,
  last_name: text,
  professional_email: text,
  phone: text,
  applied_at: orNull(text),
  reviewed_at: orNull(text),
  qualification_types: list(text),
  has_id_card: flag,
  has_electricity_bill: flag,
  has_diploma: flag,
});

export type CoachRecruitCheckResult = Of<typeof CoachRecruitCheckResult>;
export const CoachRecruitCheckResult = record({
  shouldShow: flag,
  message: maybe(record({ title: optional(text), body: optional(text) })),
});
