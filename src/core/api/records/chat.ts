import type { PickedFile } from '@/platform/files/formFile.types';

export type ConversationType = 'flight' | 'dm' | 'group';

export type MessageType = 'text' | 'image' | 'video' | 'voice' | 'location' | 'file' | 'contact' | 'signal';

export interface MessageQuote {
  senderName: string;
  content: string;
  type: string;
}

export interface MessageReaction {
  emoji: string;
  count: number;
  user_ids: number[];
}

export interface MessageReader {
  /** @needed */
  user_id: number;
  display_name: string | null;
  avatar_url: string | null;
}

export interface SignalHelper {
  /** @needed */
  user_id: number;
  display_name: string | null;
}

/** What each type of message carries beside its content; written by other people's phones, so nothing is certain. */
export interface MessageMetadata {
  quote?: MessageQuote;
  caption?: string;
  width?: number;
  height?: number;
  receiptTag?: string;
  albumId?: string;
  albumIndex?: number;
  albumTotal?: number;
  posterUrl?: string | null;
  durationSec?: number;
  durationSeconds?: number;
  transcript?: string;
  latitude?: number;
  longitude?: number;
  contactUserId?: number;
  displayName?: string | null;
  avatarUrl?: string | null;
  vignetteCategoryId?: number;
  icon?: string;
  color?: string;
  label?: Record<string, string>;
}

export interface ChatMessage {
  /** Positive and rising for the service's messages, negative for entries that this phone is still sending. */
  id: number;
  room_id: number;
  room_type: ConversationType;
  sender_id: number;
  type: MessageType;
  content: string | null;
  metadata: MessageMetadata | null;
  deleted_at: string | null;
  created_at: string;
  reactions: MessageReaction[];
  comment_count: number;
  read_by?: MessageReader[];
  helpers?: SignalHelper[];
  resolved_at?: string | null;
  local_status?: 'sending' | 'sent' | 'failed';
}

export interface PendingVideo {
  url: string;
  posterUrl: string | null;
  durationSec: number;
  width: number;
  height: number;
}

export type { PickedFile };
