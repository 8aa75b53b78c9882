import type { MessageQuote, PendingVideo, PickedFile } from '@/core/api/records/chat';
import type { VignetteCategory } from '@/core/api/records/rooms';
import type { Draft } from '../drafts';
import type { AttachmentOutcome, ImageSource } from '../engine/chatRoomState';

export interface ChatInputProps {
  /** Holds what is typed, also while no composer is open; one of its own when not given. */
  draft?: Draft;
  onSendText: (text: string, quote?: MessageQuote) => void;
  onPickImage: (source: ImageSource) => void;
  onPickLocation: () => void;
  onPickFile: () => void;
  /** An attachment is on its way; meanwhile the user can write on, and send texts. */
  isSending?: boolean;
  /** How much of it has left the phone. */
  sendingPercent?: number | null;
  isFindingPosition?: boolean;

  /** Replaces what is typed, each time `prefillNonce` changes. */
  prefillText?: string | null;
  prefillNonce?: number;
  activeSignal?: VignetteCategory | null;
  onCancelSignal?: () => void;

  replyingTo?: MessageQuote | null;
  /** Also called after every send. */
  onCancelReply?: () => void;
  /** The photos that the reply went with could not be sent: it is to be shown again, unless there is another by now. */
  onRestoreReply?: (quote: MessageQuote) => void;

  allowVoice?: boolean;
  onSendVoice?: (uri: string, durationSeconds: number, file: PickedFile) => void;

  pendingImage?: PickedFile | null;
  onCancelPendingImage?: () => void;
  onSendImage?: (caption: string, quote?: MessageQuote) => Promise<AttachmentOutcome> | void;

  /** The attach sheet offers several photos only with this. */
  onPickAlbum?: () => void;
  pendingAlbum?: PickedFile[] | null;
  onCancelPendingAlbum?: () => void;
  onSendAlbum?: (caption: string, quote?: MessageQuote) => Promise<AttachmentOutcome> | void;

  onPickVideo?: () => void;
  isUploadingVideo?: boolean;
  videoProgressLabel?: string | null;
  pendingVideo?: PendingVideo | null;
  onCancelPendingVideo?: () => void;
  onSendVideo?: (quote?: MessageQuote) => void;

  /** There is a call button only with this. */
  onCallPress?: () => void;
  /** The attach sheet offers receipts only with this. */
  onPickReceipt?: () => void;
}
