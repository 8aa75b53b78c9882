/*
 * Declares what a user finds nearby: rooms, people, requests to join a room, impressions of a
 * place and shared rides. Distances are in kilometres and come with each room or person.
 */
import { flag, id, maybe, number, optional, orNull, otherId, record, text, type Of } from '../shapes';

export type NearbyRoom = Of<typeof NearbyRoom>;
export const NearbyRoom = record({
  roomId: id,
  contextType: maybe(text),
  locationLabel: maybe(text),
  isPublic: flag,
  distanceKm: number,
});

export type NearbyPerson = Of<typeof NearbyPerson>;
export const NearbyPerson = record({
  id,
  displayName: orNull(text),
  avatarUrl: orNull(text),
  distanceKm: number,
});

export type RoomJoinRequest = Of<typeof RoomJoinRequest>;
/**
 * Counts the approvals so far and says whether this user gave one; the count may be missing, which
 * is not the same as 0.
 */
export const RoomJoinRequest = record({
  id,
  requester_id: otherId,
  requester_name: orNull(text),
  requester_avatar_url: orNull(text),
  room_context_type: orNull(text),
  room_location_label: orNull(text),
  approvals_count: optional(number),
  approved_by_me: flag,
});

/** What a member reports about the place of a room. */
export type RoomImpression = Of<typeof RoomImpression>;
export const RoomImpression = record({
  category: text,
  user_id: otherId,
  created_at: text,
});

export type RideOffer = Of<typeof RideOffer>;
export const RideOffer = record({
  id,
  /** "request" for a member who looks for seats; anything else offers them. */
  offer_type: text,
  driver_name: text,
  seats_available: number,
  meeting_point_label: text,
  suggested_contribution: maybe(text),
  i_am_interested: flag,
});

/**
 * Written in camelCase, while `RideOffer` is read in snake_case: `seatsAvailable` goes out and
 * `seats_available` comes back.
 */
export interface NewRideOffer {
  seatsAvailable: number;
  meetingPointLabel: string;
  suggestedContribution?: string;
  offerType: 'offer' | 'request';
}
