import type { takeMessagesAhead } from '@/core/api/messagesAhead';
import type { messagesApi } from '@/core/api/messagesApi';
import type { AuthUser } from '@/core/api/records/account';
import type { PickedFile } from '@/core/api/records/chat';
import type { settingsApi } from '@/core/api/settingsApi';
import type { pickForChat } from '@/core/media/interruptedPhoto';
import type { pickImage, pickImages } from '@/core/media/pickImage';
import type { compressVideoIfNeeded, pickVideo } from '@/core/media/pickVideo';
import type { uploadApi, uploadForRoom } from '@/core/media/uploads';
import type { RealtimeSocket } from '@/core/realtime/socket';
import type { showDialog } from '@/core/ui/over/dialog';
import type { Kept } from '@/core/kept';
import type { Clock } from '@/platform/clock';
import type { PickDocument } from '@/platform/files/documentPicker.types';
import type { KeptMedia } from '@/platform/files/keptMedia.types';
import type { Position } from '@/platform/phone/position.types';

export interface ChatAccount {
  token: string | null;
  user: AuthUser | null;
  businessAdminToken: string | null;
}

/** What the chat engine needs of the world around it. */
export interface ChatServices {
  clock: Clock;
  /** The time that the service dates messages by. */
  serviceNow: () => number;
  getSocket: () => RealtimeSocket | null;
  messages: Pick<typeof messagesApi, 'history' | 'report'>;
  takeMessagesAhead: typeof takeMessagesAhead;
  settings: typeof settingsApi;
  showDialog: typeof showDialog;
  vibrate: (milliseconds: number) => void;
  app: {
    isActive: () => boolean;
    onChange(listener: (isActive: boolean) => void): () => void;
  };
  /** Whether the account still is the app's active one, also after the chat has closed. */
  isActiveAccount: (userId: number) => Promise<boolean>;
  /** What was typed and not sent, also after the app has ended. */
  kept: Pick<Kept, 'read' | 'write' | 'flush' | 'onForget'>;
  media: MediaServices;
}

export interface MediaServices {
  pickImage: typeof pickImage;
  pickImages: typeof pickImages;
  pickForChat: typeof pickForChat;
  takePendingCameraPhoto: () => PickedFile | null;
  pickVideo: typeof pickVideo;
  compressVideo: typeof compressVideoIfNeeded;
  /** Where files wait until they are sent. */
  keptMedia: Pick<KeptMedia, 'keep' | 'find' | 'keepOnly'>;
  pickDocument: PickDocument;
  position: Position;
  uploadForRoom: typeof uploadForRoom;
  uploadVideo: typeof uploadApi.video;
  submitReceipt: (adminToken: string, receipt: { attachmentUrl: string; designation: string }) => Promise<unknown>;
}
