import type { authApi } from '@/core/api/authApi';
import type { checkPassengerSession } from '@/core/api/checkPassengerSession';
import type { BusinessRoom } from '../../api/records/businessRoom';
import type { setOnBanned, setOnUnauthorized } from '@/core/api/request';
import type * as notifications from '@/core/notifications/appNotifications';
import type { RealtimeSocket } from '@/core/realtime/socket';
import type { endDialogs, showDialog } from '@/core/ui/over/dialog';
import type { AppForeground } from '@/platform/phone/appState.types';
import type { Clock } from '@/platform/clock';
import type { SessionStore } from '../sessionStore';

/** What the account session needs of the world around it. */
export interface SessionServices {
  clock: Clock;
  store: SessionStore;
  deviceLock: {
    isBiometricAvailable: () => Promise<boolean>;
    promptBiometric: (message: string) => Promise<boolean>;
  };
  auth: typeof authApi;
  createBusinessRoom: (token: string) => Promise<BusinessRoom>;
  checkSession: typeof checkPassengerSession;
  reports: { setOnBanned: typeof setOnBanned; setOnUnauthorized: typeof setOnUnauthorized };
  socket: {
    connectSocket: (token: string) => Pick<RealtimeSocket, 'on'>;
    disconnectSocket: () => void;
    updateSocketToken: (token: string) => void;
  };
  notifications: Pick<
    typeof notifications,
    | 'configureNotificationRouting'
    | 'registerPushToken'
    | 'unregisterPushToken'
    | 'flushPendingNotification'
    | 'consumePendingIncomingCall'
    | 'receiveCallInvite'
    | 'receiveCallEnd'
    | 'leaveCall'
  >;
  setAppBadgeCount: (count: number) => void;
  foreground: AppForeground;
  /** Calls back when the user or the line has been away; returns how to stop. */
  onReturn: (listener: () => void) => () => void;
  language: {
    device: () => string;
    /** Fulfilled when the texts are there. */
    show: (language: string) => Promise<void>;
  };
  navigation: { pruneAfterAccountChange: (userId: number) => void };
  clearSecureCache: () => void;
  /** The account's place in the app and its own preferences. */
  clearAccountTraces: (userId: number) => Promise<void>;
  showDialog: typeof showDialog;
  endDialogs: typeof endDialogs;
}
