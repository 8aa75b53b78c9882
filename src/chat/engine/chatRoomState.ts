import type { AuthUser } from '@/core/api/records/account';
import type {
  ChatMessage,
  ConversationType,
  MessageMetadata,
  MessageQuote,
  MessageReader,
  MessageType,
  PendingVideo,
  PickedFile,
} from '@/core/api/records/chat';

export interface ChatRoomOptions {
  roomType: ConversationType;
  roomId: number;
  /** The title and the date by which a "flight" room is joined. */
  flightNumber?: string;
  flightDate?: string;
}

export interface SendRequest {
  type: MessageType;
  content?: string;
  metadata?: MessageMetadata;
}

export type ImageSource = 'camera-back' | 'camera-front' | 'library';
export type VideoSource = 'camera' | 'library';

/** "kept": the upload failed and the attachment waits for another try, so its caption and reply still belong to it. */
export type AttachmentOutcome = 'sent' | 'kept';

/** What a chat screen draws from. The operations stay the same functions for the screen's whole life. */
export interface ChatRoomState {
  user: AuthUser | null;

  /** Oldest first; what this phone is still sending stands at the end. */
  messages: ChatMessage[];
  hasOlderMessages: boolean;
  isLoadingOlder: boolean;
  isLoadingHistory: boolean;
  /** False until the service has answered once: without messages, that says nothing about the conversation. */
  hasHistory: boolean;
  /** Why the latest messages could not be had. */
  historyFailure: unknown;
  /** For a user who doesn't want to wait for the next try. */
  reloadHistory: () => Promise<void>;
  loadOlderMessages: () => Promise<void>;
  /** Which messages the reader has before them, by their ids, and whether the list moves along with what comes in. */
  handleMessagesInView: (ids: readonly number[], followsEnd?: boolean) => void;
  /** Somebody who has read along since the conversation was opened. */
  findReader: (userId: number) => MessageReader | undefined;

  sendMessage: (request: SendRequest) => void;
  handleSendText: (content: string, quote?: MessageQuote) => void;
  retrySend: (id: number) => void;
  discardSend: (id: number) => void;

  isSendingAttachment: boolean;
  /** How much of the running uploads has left the phone. */
  attachmentPercent: number | null;
  isFindingPosition: boolean;

  pendingImage: PickedFile | null;
  handlePickImage: (source: ImageSource) => void;
  cancelPendingImage: () => void;
  sendPendingImage: (caption?: string, quote?: MessageQuote) => Promise<AttachmentOutcome>;

  pendingReceipt: PickedFile | null;
  handlePickReceipt: (source: 'library' | 'camera') => void;
  cancelPendingReceipt: () => void;
  sendPendingReceipt: (tag: string) => Promise<AttachmentOutcome>;

  pendingAlbum: PickedFile[] | null;
  handlePickAlbum: () => void;
  cancelPendingAlbum: () => void;
  sendPendingAlbum: (caption?: string, quote?: MessageQuote) => Promise<AttachmentOutcome>;

  pendingVideo: PendingVideo | null;
  isUploadingVideo: boolean;
  videoProgressLabel: string | null;
  videoMaxDurationSeconds: number;
  handlePickVideo: (source: VideoSource) => void;
  cancelPendingVideo: () => void;
  sendPendingVideo: (quote?: MessageQuote) => void;

  handlePickLocation: () => void;
  handlePickFile: () => void;
  /** Name and type tell what the recorder wrote, where that is not the phone's usual format. */
  handleSendVoice: (uri: string, durationSeconds: number, file?: Pick<PickedFile, 'name' | 'mimeType'>) => void;

  selectedMessage: ChatMessage | null;
  setSelectedMessage: (message: ChatMessage | null) => void;
  handleReact: (messageId: number, emoji: string) => void;
  handleReport: (reason: string) => Promise<void>;
  handleDelete: () => void;
  handleSignalHelp: (messageId: number) => void;
  handleSignalResolve: (messageId: number, helperUserIds: number[]) => void;
}

type OperationName = {
  [Name in keyof ChatRoomState]: ChatRoomState[Name] extends (...values: never[]) => unknown ? Name : never;
}[keyof ChatRoomState];

export type ChatOperations = Pick<ChatRoomState, OperationName>;
export type ChatData = Omit<ChatRoomState, OperationName | 'user'>;

export const NOTHING_ATTACHED = {
  isSendingAttachment: false,
  attachmentPercent: null,
  isFindingPosition: false,
  pendingImage: null,
  pendingReceipt: null,
  pendingAlbum: null,
  pendingVideo: null,
  isUploadingVideo: false,
  videoProgressLabel: null,
  videoMaxDurationSeconds: 40,
} satisfies Partial<ChatData>;

/** The part of it that belongs to the files which the user sends. */
export type AttachmentData = Pick<ChatData, keyof typeof NOTHING_ATTACHED>;

export const emptyChat: ChatData = {
  ...NOTHING_ATTACHED,
  messages: [],
  hasOlderMessages: false,
  isLoadingOlder: false,
  isLoadingHistory: true,
  hasHistory: false,
  historyFailure: null,
  selectedMessage: null,
};
