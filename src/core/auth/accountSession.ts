import { authApi } from '@/core/api/authApi';
import { businessRoom } from '../api/businessRoom';
import { checkPassengerSession } from '@/core/api/checkPassengerSession';
import { setOnBanned, setOnUnauthorized } from '@/core/api/request';
import { clearSecureCache } from '@/core/media/secureLinks';
import { clearNavState } from '@/core/navigation/navStateStore';
import { pruneNavigationAfterAccountChange } from '@/core/navigation/pruneNavigation';
import * as notifications from '@/core/notifications/appNotifications';
import { clearAccountPrefs } from '@/core/preferences/devicePreferences';
import { onReturn } from '@/core/realtime/returns';
import { connectSocket, disconnectSocket, updateSocketToken } from '@/core/realtime/socket';
import { endDialogs, showDialog } from '@/core/ui/over/dialog';
import { kept } from '@/core/kept';
import i18n, { applyAppLanguage, detectDeviceLanguage } from '@/i18n';
import { appForeground } from '@/platform/phone/appState';
import { systemClock } from '@/platform/clock';
import { discardCopies } from '@/platform/files/downloads';
import { discardPickedFiles } from '@/platform/files/localFile';
import { keptMedia } from '@/platform/files/keptMedia';
import { clearPictureCache } from '@/platform/media/pictureCache';
import { push } from '@/platform/phone/push';
import { isBiometricAvailable, promptBiometric } from './deviceAuthentication';
import { createSessionEngine } from './session/sessionEngine';
import { sessionStore } from './sessionStore';

function showLanguage(language: string): Promise<void> {
  return new Promise((resolve) => {
    const leave = i18n.subscribe(() => {
      leave();
      resolve();
    });
    applyAppLanguage(language);
  });
}

/** The app's own session, for the provider and for whatever runs outside the screens. */
export const accountSession = createSessionEngine({
  clock: systemClock,
  store: sessionStore,
  deviceLock: { isBiometricAvailable, promptBiometric },
  auth: authApi,
  createBusinessRoom: businessRoom.createRoom,
  checkSession: checkPassengerSession,
  reports: { setOnBanned, setOnUnauthorized },
  socket: { connectSocket, disconnectSocket, updateSocketToken },
  notifications,
  setAppBadgeCount: (count) => push.setAppBadgeCount(count),
  foreground: appForeground,
  onReturn,
  language: { device: detectDeviceLanguage, show: showLanguage },
  navigation: { pruneAfterAccountChange: pruneNavigationAfterAccountChange },
  clearSecureCache,
  async clearAccountTraces(userId) {
    kept.forget(userId);
    keptMedia.removeFolder(String(userId));
    discardCopies();
    await clearPictureCache();
    await clearNavState(userId);
    await clearAccountPrefs(userId);
    // Whoever is left may still want to send what they picked.
    if ((await sessionStore.loadSavedAccounts()).length === 0) discardPickedFiles();
  },
  showDialog,
  endDialogs,
});
accountSession.subscribe(() => kept.welcome(accountSession.getSnapshot().user?.id));
