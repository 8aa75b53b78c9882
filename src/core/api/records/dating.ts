/*
 * Declares the dating profile and what grows around it: cards of other people, requests, matches
 * and the steps after a match. `DatingCard` is the profile's fields plus the person, and
 * `DatingProfileView` wraps such a card with the state between the two users. Some records use
 * snake_case and others camelCase, so field names cannot be carried from one to another unchanged.
 */
import { flag, id, list, maybe, needed, number, orNull, otherId, record, text, word, type Of } from '../shapes';
import type { DatingIntent } from './people';

export type DatingProfileRecord = Of<typeof DatingProfileRecord>;
export const DatingProfileRecord = record({
  gender: text,
  orientation: text,
  seeking_genders: list(text),
  religion: text,
  religiosity_level: orNull(text),
  smoker: flag,
  hobbies: list(text),
  relationship_intent: word<DatingIntent>(),
  bio: orNull(text),
  dating_photo_url: orNull(text),
  latitude: orNull(number),
  longitude: orNull(number),
  city_label: orNull(text),
  is_visible: flag,
  min_age_pref: number,
  max_age_pref: number,
  max_distance_km: number,
  avg_rating: orNull(number),
  review_count: orNull(number),
});

/** Somebody else's profile. */
export type DatingCard = Of<typeof DatingCard>;
/**
 * Spreading the fields means that a field added to the profile appears on the cards as well.
 */
export const DatingCard = record({
  ...DatingProfileRecord.fields,
  user_id: id,
  display_name: orNull(text),
  age: number,
  avatar_url: orNull(text),
  /** "request_sent", "request_received" or anything else for neither; in the discovery list. */
  request_status: maybe(text),
});

/**
 * The written form of `DatingProfileRecord`, in camelCase: `min_age_pref` becomes `minAgePref`.
 * The rating and the review count are left out, so they cannot be set from here.
 */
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

export type DatingProfileView = Of<typeof DatingProfileView>;
export const DatingProfileView = record({
  profile: DatingCard,
  isMatched: flag,
  dmRoomId: maybe(otherId),
  hasReceivedRequest: flag,
  isPending: flag,
});

export type DatingRequestRecord = Of<typeof DatingRequestRecord>;
export const DatingRequestRecord = record({
  id,
  sender_id: otherId,
  sender_name: orNull(text),
  sender_avatar_url: orNull(text),
  recipient_id: otherId,
  recipient_name: orNull(text),
});

/** What two people who matched did about meeting. */
export type DatingRoomStatus = Of<typeof DatingRoomStatus>;
/**
 * `meetingConfirmedByMe` can be true while `bothConfirmed` is still false, which is the wait for
 * the other person.
 */
export const DatingRoomStatus = record({
  isDatingMatch: flag,
  meetingConfirmedByMe: flag,
  bothConfirmed: flag,
  alreadyReviewed: flag,
});

/** The card of a room's member who stays without a name until both agree. */
export type DatingVignette = Of<typeof DatingVignette>;
/**
 * `requestStatus` has other words than `request_status` on a card: "pending_sent" here,
 * "request_sent" there, so the two cannot be compared directly.
 */
export const DatingVignette = record({
  userId: id,
  datingPhotoUrl: maybe(text),
  relationshipIntent: word<DatingIntent>(),
  matchPercent: needed(number),
  requestStatus: word<'none' | 'pending_sent' | 'pending_received' | 'matched'>(),
});
