import type { MessageReaction } from './chat';
import type { DatingIntent } from './people';

/** One row of the home list: a room the user joined. */
export interface RoomTicket {
  id: number;
  /** @needed */
  room_id: number;
  /** The room's title: a flight number, an event's reference or name, a group's name. */
  flight_number: string;
  /** "YYYY-MM-DD". */
  flight_date: string;
  end_date: string | null;
  context_type: string;
  unread_count: number;
  created_by: number | null;
  muted: boolean;
  seat: string | null;
  pnr_last_chars: string;
  departure_city: string | null;
  arrival_city: string | null;
  created_at: string;
}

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

export interface JoinedRoom {
  id: number;
  flightNumber: string;
  flightDate: string;
  endDate: string | null;
}

export interface ActiveFlight {
  /** @needed */
  flightNumber: string;
  departureIata: string;
  departureCity?: string | null;
  arrivalIata: string;
  arrivalCity?: string | null;
  airlineName?: string | null;
}

export interface TradingSalon {
  salon_id: number;
  /** @needed */
  room_id: number;
  name: string;
  flight_date: string | null;
  context_type?: string | null;
  created_at: string;
  muted: boolean;
  unread_count: number;
  sector: string;
  discovery_enabled: boolean;
  last_message_content: string | null;
  last_message_at: string | null;
}

/** A room with its owner's settings. */
export interface RoomDetail {
  id: number;
  is_public: boolean;
  cover_photo_url: string | null;
  cover_photo_caption: string | null;
  created_by: number | null;
  members_rail_enabled?: boolean;
  context_type: string;
  latitude: number | null;
  longitude: number | null;
  location_label: string | null;
  discovery_enabled: boolean;
  archived_at: string | null;
  clients_can_post_in_main?: boolean;
  flight_date: string;
  end_date: string | null;
}

export interface RoomPlace {
  locationLabel: string;
  latitude: number;
  longitude: number;
}

export interface RoomMember {
  id: number;
  display_name: string | null;
  avatar_url: string | null;
  bubble_color: string | null;
  preferred_language: string | null;
  /** "passenger", "guest" or any other text of the service; absent among a sub-group's members. */
  role?: string;
}

export interface RailMember {
  id: number;
  display_name: string | null;
  avatar_url: string | null;
  unread_count: number;
}

/** Somebody in the room whom the user knows from elsewhere. */
export interface KnownRoomMember {
  id: number;
  display_name: string | null;
  avatar_url: string | null;
  in_friend_group: boolean;
  has_dm: boolean;
}

/** A sub-group inside a room. */
export interface RoomGroup {
  id: number;
  name: string;
  unread_count: number;
  /** In the list of a room's sub-groups. */
  muted?: boolean;
  /** In the members rail. */
  paused_at?: string | null;
}

export interface CompatibleMember {
  /** @needed */
  userId: number;
  /** @needed */
  matchPercent: number;
  relationshipIntent: DatingIntent;
}

export interface RoomFlightStatus {
  status: string | null;
  gate: string | null;
  baggage_belt: string | null;
  delay_minutes: number | null;
  scheduled_departure: string | null;
  estimated_departure: string | null;
  departure_airport_iata: string | null;
  departure_terminal: string | null;
  last_fetched_at: string;
}

export type InviteType = 'private' | 'room' | 'public';

export interface RoomInvite {
  code: string;
  invite_type: InviteType;
  expires_at: string;
}

export type InviteRedemption =
  | { type: 'private'; dmRoomId: number; otherUserId: number }
  | { type: 'follow_request'; status: string }
  | { type: 'room'; room: { id: number; flight_number: string; flight_date: string; context_type: string } };

export interface PlaceSuggestion {
  name: string;
  /** @needed */
  lat: number;
  /** @needed */
  lon: number;
}

/** A signal category as the composer offers it. */
export interface VignetteCategory {
  id: number;
  icon: string;
  /** "#" and six hexadecimal digits. */
  color: string;
  label: string;
  prefill?: string | null;
}

export type CustomVignette = Omit<VignetteCategory, 'prefill'>;

export interface VignetteCatalogEntry extends CustomVignette {
  enabled: boolean;
}

export interface MessageComment {
  id: number;
  message_id: number;
  parent_comment_id?: number | null;
  sender_id: number;
  sender_name: string | null;
  sender_avatar_url: string | null;
  content: string;
  created_at: string;
  reactions?: MessageReaction[];
}

export interface ForwardTargetRoom {
  /** @needed */
  room_id: number;
  flight_number: string;
  context_type: string;
}

export interface ForwardTargetDm {
  /** @needed */
  room_id: number;
  other_user_id: number;
  other_display_name: string | null;
  other_avatar_url: string | null;
}

/** Where copies of a message, a text or a contact card go. */
export interface ForwardTargets {
  roomIds: number[];
  dmRoomIds: number[];
}
