import {
  count,
  flag,
  given,
  id,
  list,
  maybe,
  number,
  optional,
  orNull,
  otherId,
  record,
  text,
  word,
  type Of,
} from '../shapes';
import type { MessageType } from './chat';

export type DatingIntent = 'serious' | 'casual' | 'friendship';

export type UserSearchResult = Of<typeof UserSearchResult>;
export const UserSearchResult = record({
  id,
  display_name: orNull(text),
  avatar_url: orNull(text),
  has_dm: flag,
  shares_room: flag,
  /** Absent when the user neither follows this person nor asked to. */
  follow_status: optional(word<'following' | 'pending'>()),
});

/** The personal feed room of a user, as others follow it. */
type FollowRoom = Of<typeof FollowRoom>;
const FollowRoom = record({
  id,
  flightNumber: text,
  flightDate: text,
});

/** How the user stands to another user's personal feed. */
export type FollowRelation = Of<typeof FollowRelation>;
export const FollowRelation = record({
  isFollowing: flag,
  isPending: flag,
  room: FollowRoom,
});

/** The user's own personal feed. */
export type FollowLounge = Of<typeof FollowLounge>;
export const FollowLounge = record({
  room: record({ ...FollowRoom.fields, pausedAt: orNull(text) }),
  followersCount: count,
  pendingCount: count,
});

export type FollowRequest = Of<typeof FollowRequest>;
export const FollowRequest = record({
  id,
  follower_id: otherId,
  follower_name: orNull(text),
  follower_avatar_url: orNull(text),
});

type ConversationSummary = Of<typeof ConversationSummary>;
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

export type WalletDocument = Of<typeof WalletDocument>;
export const WalletDocument = record({
  id,
  url: text,
  label: orNull(text),
  mime_type: text,
  scope: word<'permanent' | 'room'>(),
  room_id: orNull(id),
  room_context_type: orNull(text),
  room_ref: orNull(text),
});

export interface NewWalletDocument {
  url: string;
  label?: string;
  mimeType: string;
  scope: WalletDocument['scope'];
  roomId?: number;
}

/** A message to the operator of the platform. */
export interface PlatformContactMessage {
  category: string;
  message: string;
  displayName?: string | null;
  phone?: string | null;
  email?: string | null;
  source?: string;
}

export type IceServer = Of<typeof IceServer>;
export const IceServer = record({
  urls: given<string | string[]>(),
  username: optional(text),
  credential: optional(text),
});
