import type { DatingIntent } from './people';

export interface DatingProfileRecord {
  gender: string;
  orientation: string;
  seeking_genders: string[];
  religion: string;
  religiosity_level: string | null;
  smoker: boolean;
  hobbies: string[];
  relationship_intent: DatingIntent;
  bio: string | null;
  dating_photo_url: string | null;
  latitude: number | null;
  longitude: number | null;
  city_label: string | null;
  is_visible: boolean;
  min_age_pref: number;
  max_age_pref: number;
  max_distance_km: number;
  avg_rating: number | null;
  review_count: number | null;
}

/** Somebody else's profile. */
export interface DatingCard extends DatingProfileRecord {
  /** @needed */
  user_id: number;
  display_name: string | null;
  age: number;
  avatar_url: string | null;
  /** "request_sent", "request_received" or anything else for neither; in the discovery list. */
  request_status?: string | null;
}

export interface DatingProfileChange {
  gender: string;
  orientation: string;
  seekingGenders: string[];
  religion: string;
  religiosityLevel: string | null;
  smoker: boolean;
  hobbies: string[];
  relationshipIntent: DatingIntent;
  bio: string | null;
  datingPhotoUrl: string | null;
  latitude: number | null;
  longitude: number | null;
  cityLabel: string | null;
  isVisible: boolean;
  minAgePref: number;
  maxAgePref: number;
  maxDistanceKm: number;
  /** Only while the account has none. */
  dateOfBirth?: string;
}

export interface DatingFilters {
  minAge?: number;
  maxAge?: number;
  maxDistanceKm?: number;
  religions?: string[];
  smokerOk?: boolean;
  hobbies?: string[];
  intents?: string[];
}

export interface DatingProfileView {
  profile: DatingCard;
  isMatched: boolean;
  dmRoomId?: number | null;
  hasReceivedRequest: boolean;
  isPending: boolean;
}

export interface DatingRequestRecord {
  id: number;
  sender_id: number;
  sender_name: string | null;
  sender_avatar_url: string | null;
  recipient_id: number;
  recipient_name: string | null;
}

/** What two people who matched did about meeting. */
export interface DatingRoomStatus {
  isDatingMatch: boolean;
  meetingConfirmedByMe: boolean;
  bothConfirmed: boolean;
  alreadyReviewed: boolean;
}

/** The card of a room's member who stays without a name until both agree. */
export interface DatingVignette {
  /** @needed */
  userId: number;
  datingPhotoUrl?: string | null;
  relationshipIntent: DatingIntent;
  /** @needed */
  matchPercent: number;
  requestStatus: 'none' | 'pending_sent' | 'pending_received' | 'matched';
}
