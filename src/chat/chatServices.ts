import { invoices } from '@/core/api/invoices';
import { takeMessagesAhead } from '@/core/api/messagesAhead';
import { messagesApi } from '@/core/api/messagesApi';
import { serviceNow } from '@/core/api/serviceClock';
import { settingsApi } from '@/core/api/settingsApi';
import { loadSession } from '@/core/auth/sessionStore';
import { pickForChat } from '@/core/media/interruptedPhoto';
import { takePendingCameraPhoto } from '@/core/media/pendingCameraPhoto';
import { pickImage, pickImages } from '@/core/media/pickImage';
import { compressVideoIfNeeded, pickVideo } from '@/core/media/pickVideo';
import { uploadApi, uploadForRoom } from '@/core/media/uploads';
import { getSocket } from '@/core/realtime/socket';
import { showDialog } from '@/core/ui/over/dialog';
import { kept } from '@/core/kept';
import { systemClock } from '@/platform/clock';
import { pickDocument } from '@/platform/files/documentPicker';
import { keptMedia } from '@/platform/files/keptMedia';
import { appForeground } from '@/platform/phone/appState';
import { position } from '@/platform/phone/position';
import { vibrate } from '@/platform/phone/vibration';
import type { ChatServices } from './engine/services';

export const chatServices: ChatServices = {
  clock: systemClock,
  serviceNow,
  getSocket,
  messages: messagesApi,
  takeMessagesAhead,
  settings: settingsApi,
  showDialog,
  vibrate,
  app: {
    isActive: appForeground.isInForeground,
    onChange: appForeground.onChange,
  },
  // The stored session tells also when no screen is left to ask.
  isActiveAccount: async (userId) => (await loadSession())?.user.id === userId,
  kept,
  media: {
    pickImage,
    pickImages,
    pickForChat,
    takePendingCameraPhoto,
    pickVideo,
    compressVideo: compressVideoIfNeeded,
    keptMedia,
    pickDocument,
    position,
    uploadForRoom,
    uploadVideo: uploadApi.video,
    submitReceipt: invoices.submitReceipt,
  },
};
