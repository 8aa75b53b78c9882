/*
 * Describes the people whom a user can find and the conversations held with them: search hits,
 * direct conversations, requests, and friend groups with their invites and members. One summary
 * that stays private to this module holds what both kinds of conversation row share and is spread
 * into each. PlatformContactMessage is a plain interface, so unlike the records it leaves nothing
 * behind at run time.
 */
import { count, flag, id, list, maybe, number, type Of, optional, orNull, otherId, record, text, word } from '../shapes';
import type { MessageType } from './chat';

export type DatingIntent = 'serious' | 'casual' | 'friendship';

export type UserSearchResult = Of<typeof UserSearchResult>;
/**
 * follow_status has three states: two texts and absence. The texts in word<…>() are type
 * arguments, which TypeScript erases, so they guide the compiler but are not passed along at run
 * time.
 */
export const UserSearchResult = record({
  id,
  display_name: orNull(text),
  avatar_url: orNull(text),
  has_dm: flag,
  shares_room: flag,
  /** Absent when the user neither follows this person nor asked to. */
  follow_status: optional(word<'following' | 'pending'>()),
});

type ConversationSummary = Of<typeof ConversationSummary>;
/**
 * The common part of DmRoomSummary and FriendGroupSummary. last_message_at may be missing while
 * created_at may not, so code that orders rows by time needs a rule for rows without a last
 * message.
 */
const ConversationSummary = record({
  id,
  muted: flag,
  unread_count: count,
  last_message_content: maybe(text),
  last_message_type: maybe(word<MessageType>()),
  last_message_sender_id: maybe(otherId),
  last_message_at: maybe(text),
  created_at: text,
});

export type DmRoomSummary = Of<typeof DmRoomSummary>;
export const DmRoomSummary = record({
  ...ConversationSummary.fields,
  other_user_id: otherId,
  other_display_name: orNull(text),
  other_avatar_url: orNull(text),
  other_preferred_language: orNull(text),
  other_bubble_color: orNull(text),
});

export type FriendGroupSummary = Of<typeof FriendGroupSummary>;
export const FriendGroupSummary = record({
  ...ConversationSummary.fields,
  name: text,
  family_mode_enabled: flag,
  photo_url: orNull(text),
  flight_date: text,
});

export type DmRequestRecord = Of<typeof DmRequestRecord>;
export const DmRequestRecord = record({
  id,
  status: text,
  sender_id: otherId,
  sender_name: orNull(text),
  recipient_id: otherId,
  recipient_name: orNull(text),
});

export type FriendGroupInvite = Of<typeof FriendGroupInvite>;
export const FriendGroupInvite = record({
  id,
  room_name: text,
  inviter_name: orNull(text),
});

export type FriendGroupMember = Of<typeof FriendGroupMember>;
/**
 * The coordinates may be null, and 0 is a valid latitude or longitude, so a position is tested
 * against null and not for being truthy.
 */
export const FriendGroupMember = record({
  id,
  display_name: orNull(text),
  avatar_url: orNull(text),
  bubble_color: orNull(text),
  position_sharing_enabled: flag,
  last_known_lat: orNull(number),
  last_known_lng: orNull(number),
  last_known_at: orNull(text),
});

export type FriendGroupDetail = Of<typeof FriendGroupDetail>;
export const FriendGroupDetail = record({
  room: record({ name: text, family_mode_enabled: flag, paused_at: orNull(text) }),
  isCreator: flag,
  members: list(FriendGroupMember),
});

/** A message to the operator of the platform. */
export interface PlatformContactMessage {
  category: string;
  message: string;
  displayName?: string | null;
  phone?: string | null;
  email?: string | null;
  source?: string;
}
