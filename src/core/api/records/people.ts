import type { MessageType } from './chat';

export type DatingIntent = 'serious' | 'casual' | 'friendship';

export interface UserSearchResult {
  id: number;
  display_name: string | null;
  avatar_url: string | null;
  has_dm: boolean;
  shares_room: boolean;
  /** Absent when the user neither follows this person nor asked to. */
  follow_status?: 'following' | 'pending';
}

/** The personal feed room of a user, as others follow it. */
interface FollowRoom {
  id: number;
  flightNumber: string;
  flightDate: string;
}

/** How the user stands to another user's personal feed. */
export interface FollowRelation {
  isFollowing: boolean;
  isPending: boolean;
  room: FollowRoom;
}

/** The user's own personal feed. */
export interface FollowLounge {
  room: FollowRoom & { pausedAt: string | null };
  followersCount: number;
  pendingCount: number;
}

export interface FollowRequest {
  id: number;
  follower_id: number;
  follower_name: string | null;
  follower_avatar_url: string | null;
}

interface ConversationSummary {
  id: number;
  muted: boolean;
  unread_count: number;
  last_message_content?: string | null;
  last_message_type?: MessageType | null;
  last_message_sender_id?: number | null;
  last_message_at?: string | null;
  created_at: string;
}

export interface DmRoomSummary extends ConversationSummary {
  other_user_id: number;
  other_display_name: string | null;
  other_avatar_url: string | null;
  other_preferred_language: string | null;
  other_bubble_color: string | null;
}

export interface FriendGroupSummary extends ConversationSummary {
  name: string;
  family_mode_enabled: boolean;
  photo_url: string | null;
  flight_date: string;
}

export interface DmRequestRecord {
  id: number;
  status: string;
  sender_id: number;
  sender_name: string | null;
  recipient_id: number;
  recipient_name: string | null;
}

export interface FriendGroupInvite {
  id: number;
  room_name: string;
  inviter_name: string | null;
}

export interface FriendGroupMember {
  id: number;
  display_name: string | null;
  avatar_url: string | null;
  bubble_color: string | null;
  position_sharing_enabled: boolean;
  last_known_lat: number | null;
  last_known_lng: number | null;
  last_known_at: string | null;
}

export interface FriendGroupDetail {
  room: { name: string; family_mode_enabled: boolean; paused_at: string | null };
  isCreator: boolean;
  members: FriendGroupMember[];
}

export interface WalletDocument {
  id: number;
  url: string;
  label: string | null;
  mime_type: string;
  scope: 'permanent' | 'room';
  room_id: number | null;
  room_context_type: string | null;
  room_ref: string | null;
}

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

export interface IceServer {
  urls: string | string[];
  username?: string;
  credential?: string;
}
