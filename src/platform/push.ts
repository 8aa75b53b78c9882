import type { Push } from './push.types';

export const push: Push = {
  setAppBadgeCount(count) {
    // Loaded at first use: the shared development client has no notifications.
    import('expo-notifications').then(({ setBadgeCountAsync }) => setBadgeCountAsync(count)).catch(() => {});
  },
};
