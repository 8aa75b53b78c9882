import { Vibration } from 'react-native';
import { invoices } from '@/core/api/business/company';
import { messagesApi } from '@/core/api/messagesApi';
import { settingsApi } from '@/core/api/settingsApi';
import { loadSession } from '@/core/auth/sessionStore';
import { takePendingCameraPhoto } from '@/core/media/pendingCameraPhoto';
import { pickImage, pickImages } from '@/core/media/pickImage';
import { compressVideoIfNeeded, pickVideo } from '@/core/media/pickVideo';
import { uploadApi, uploadForRoom } from '@/core/media/uploads';
import { getSocket } from '@/core/realtime/socket';
import { showDialog } from '@/core/ui/over/dialog';
import { appForeground } from '@/platform/phone/appState';
import { pickDocument } from '@/platform/files/documentPicker';
import { position } from '@/platform/phone/position';
import type { ChatServices } from './engine/services';

export const chatServices: ChatServices = {
  clock: {
    now: Date.now,
    after(milliseconds, action) {
      const timer = setTimeout(action, milliseconds);
      return () => clearTimeout(timer);
    },
  },
  getSocket,
  messages: messagesApi,
  settings: settingsApi,
  showDialog,
  vibrate: (milliseconds) => Vibration.vibrate(milliseconds),
  app: {
    isActive: appForeground.isInForeground,
    onActive: (listener) => appForeground.onChange((isActive) => isActive && listener()),
  },
  // The stored session tells also when no screen is left to ask.
  isActiveAccount: async (userId) => (await loadSession())?.user.id === userId,
  media: {
    pickImage,
    pickImages,
    takePendingCameraPhoto,
    pickVideo,
    compressVideo: compressVideoIfNeeded,
    pickDocument,
    position,
    uploadForRoom,
    uploadVideo: uploadApi.video,
    submitReceipt: invoices.submitReceipt,
  },
};
