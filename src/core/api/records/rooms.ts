/*
 * Describes rooms from several sides: the rows of the home list, one room with its settings, its
 * members and sub-groups, invitations, message categories, comments and the targets for
 * forwarding. What is declared with record, pick or either exists at run time and yields the type
 * of the same name. The interfaces, such as NewTicket and ForwardTargets, exist for the compiler
 * only. Field names follow two styles, snake case in most records and camel case in some, so
 * similar shapes can't be exchanged without mapping their names.
 */
import {
  count,
  either,
  flag,
  id,
  list,
  maybe,
  needed,
  number,
  optional,
  orNull,
  otherId,
  otherwise,
  pick,
  readBy,
  record,
  text,
  word,
  type Of,
} from '../shapes';
import { LONG_AGO, momentOf, wordsOf } from '../unchecked';
import { MessageReaction } from './chat';
import type { DatingIntent } from './people';

/** One row of the home list: a room the user joined. */
export type RoomTicket = Of<typeof RoomTicket>;
/**
 * A row carries two ids: id is its own and room_id is that of the room. Both have the same shape,
 * so the compiler won't notice when one is passed for the other.
 */
export const RoomTicket = record({
  id,
  room_id: id,
  /** The room's title: a flight number, an event's reference or name, a group's name. */
  flight_number: text,
  /** "YYYY-MM-DD". */
  flight_date: text,
  end_date: orNull(text),
  context_type: text,
  unread_count: count,
  created_by: orNull(number),
  muted: flag,
  seat: orNull(text),
  pnr_last_chars: text,
  departure_city: orNull(text),
  arrival_city: orNull(text),
  created_at: text,
});

/**
 * Uses camel case like JoinedRoom, while RoomTicket has the same data in snake case: flightNumber
 * here is flight_number there. A new ticket therefore can't be put into the home list as it is.
 */
export interface NewTicket {
  flightNumber: string;
  flightDate: string;
  endDate?: string;
  pnr: string;
  seat?: string;
  contextType: string;
  isPublic?: boolean;
  locationLabel?: string;
  latitude?: number;
  longitude?: number;
  eventType?: string;
  friendGroupId?: number;
}

export type JoinedRoom = Of<typeof JoinedRoom>;
export const JoinedRoom = record({
  id,
  flightNumber: text,
  flightDate: text,
  endDate: orNull(text),
});

export type ActiveFlight = Of<typeof ActiveFlight>;
export const ActiveFlight = record({
  flightNumber: needed(text),
  departureIata: text,
  departureCity: maybe(text),
  arrivalIata: text,
  arrivalCity: maybe(text),
  airlineName: maybe(text),
});

export type TradingSalon = Of<typeof TradingSalon>;
export const TradingSalon = record({
  salon_id: otherId,
  room_id: id,
  name: text,
  flight_date: orNull(text),
  context_type: maybe(text),
  created_at: text,
  muted: flag,
  unread_count: count,
  sector: text,
  discovery_enabled: flag,
  last_message_content: orNull(text),
  last_message_at: orNull(text),
});

/** A room with its owner's settings. */
export type RoomDetail = Of<typeof RoomDetail>;
/**
 * latitude, longitude and location_label may be null independently of each other, so a reader
 * checks all three before it builds a RoomPlace, where none may be missing.
 */
export const RoomDetail = record({
  is_public: flag,
  cover_photo_url: orNull(text),
  cover_photo_caption: orNull(text),
  created_by: orNull(number),
  members_rail_enabled: optional(flag),
  context_type: text,
  latitude: orNull(number),
  longitude: orNull(number),
  location_label: orNull(text),
  discovery_enabled: flag,
  archived_at: orNull(text),
  clients_can_post_in_main: optional(flag),
  flight_date: text,
  end_date: orNull(text),
});

export interface RoomPlace {
  locationLabel: string;
  latitude: number;
  longitude: number;
}

export type RoomMember = Of<typeof RoomMember>;
export const RoomMember = record({
  id,
  display_name: orNull(text),
  avatar_url: orNull(text),
  bubble_color: orNull(text),
  preferred_language: orNull(text),
  /** "passenger", "guest" or any other text of the service; absent among a sub-group's members. */
  role: optional(text),
});

export type RailMember = Of<typeof RailMember>;
export const RailMember = record({
  id,
  display_name: orNull(text),
  avatar_url: orNull(text),
  unread_count: count,
});

/** Somebody in the room whom the user knows from elsewhere. */
export type KnownRoomMember = Of<typeof KnownRoomMember>;
export const KnownRoomMember = record({
  id,
  display_name: orNull(text),
  avatar_url: orNull(text),
  in_friend_group: flag,
  has_dm: flag,
});

/** A sub-group inside a room. */
export type RoomGroup = Of<typeof RoomGroup>;
/**
 * One shape serves two lists, and each of the last two fields belongs to one of them. An absent
 * muted or paused_at therefore says nothing about the group's state, only that the other list was
 * read.
 */
export const RoomGroup = record({
  id,
  name: text,
  unread_count: count,
  /** In the list of a room's sub-groups. */
  muted: optional(flag),
  /** In the members rail. */
  paused_at: maybe(text),
});

export type CompatibleMember = Of<typeof CompatibleMember>;
export const CompatibleMember = record({
  userId: id,
  matchPercent: needed(number),
  relationshipIntent: word<DatingIntent>(),
});

export type RoomFlightStatus = Of<typeof RoomFlightStatus>;
export const RoomFlightStatus = record({
  status: orNull(text),
  gate: orNull(text),
  baggage_belt: orNull(text),
  delay_minutes: orNull(number),
  scheduled_departure: orNull(text),
  estimated_departure: orNull(text),
  departure_airport_iata: orNull(text),
  departure_terminal: orNull(text),
  last_fetched_at: text,
});

export type InviteType = 'private' | 'room' | 'public';

export type RoomInvite = Of<typeof RoomInvite>;
export const RoomInvite = record({
  code: text,
  invite_type: word<InviteType>(),
  expires_at: text,
});

export type InviteRedemption = Of<typeof InviteRedemption>;
/**
 * A union with type as its tag: once type has been compared, the compiler knows which other fields
 * are there. "private" brings the ids of a conversation and a person, "follow_request" only a
 * status, and "room" a nested room. A new kind of invite needs its own alternative here and a
 * branch wherever type is compared.
 */
export const InviteRedemption = either(
  record({ type: word<'private'>(), dmRoomId: number, otherUserId: number }),
  record({ type: word<'follow_request'>(), status: text }),
  record({ type: word<'room'>(), room: record({ id, flight_number: text, flight_date: text, context_type: text }) }),
);

export type PlaceSuggestion = Of<typeof PlaceSuggestion>;
/**
 * The coordinates are called lat and lon here but latitude and longitude in RoomPlace, and name
 * becomes locationLabel, so a chosen suggestion has to be mapped field by field.
 */
export const PlaceSuggestion = record({
  name: text,
  lat: needed(number),
  lon: needed(number),
});

/** A signal category as the composer offers it. */
export type VignetteCategory = Of<typeof VignetteCategory>;
export const VignetteCategory = record({
  id,
  icon: text,
  /** "#" and six hexadecimal digits. */
  color: text,
  label: text,
  prefill: maybe(text),
});

export type CustomVignette = Of<typeof CustomVignette>;
/**
 * Picks four fields and so leaves prefill out. VignetteCatalogEntry spreads this shape, not
 * VignetteCategory, and therefore has no prefill either.
 */
export const CustomVignette = pick(VignetteCategory, 'id', 'icon', 'color', 'label');

export type VignetteCatalogEntry = Of<typeof VignetteCatalogEntry>;
export const VignetteCatalogEntry = record({
  ...CustomVignette.fields,
  enabled: flag,
});

export type MessageComment = Of<typeof MessageComment>;
/**
 * content and created_at pass through readers of their own and are the only fields here declared
 * with a fallback. Code that shows or sorts comments should expect LONG_AGO among the times.
 */
export const MessageComment = record({
  id,
  message_id: id,
  parent_comment_id: orNull(number),
  sender_id: id,
  sender_name: orNull(text),
  sender_avatar_url: orNull(text),
  content: otherwise(readBy(wordsOf), ''),
  created_at: otherwise(readBy(momentOf), LONG_AGO),
  reactions: list(MessageReaction),
});

export type ForwardTargetRoom = Of<typeof ForwardTargetRoom>;
export const ForwardTargetRoom = record({
  room_id: id,
  flight_number: text,
  context_type: text,
});

export type ForwardTargetDm = Of<typeof ForwardTargetDm>;
export const ForwardTargetDm = record({
  room_id: id,
  other_user_id: otherId,
  other_display_name: orNull(text),
  other_avatar_url: orNull(text),
});

/** Where copies of a message, a text or a contact card go. */
export interface ForwardTargets {
  /**
   * Takes the room_id of a ForwardTargetRoom; that of a ForwardTargetDm belongs in dmRoomIds. Both
   * are plain numbers, so only the list they stand in tells them apart.
   */
  roomIds: number[];
  dmRoomIds: number[];
}
