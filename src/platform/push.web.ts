import type { Push } from './push.types';

export const push: Push = {
  setAppBadgeCount(count) {
    // Only an installed page has an icon to mark.
    navigator.setAppBadge?.(count).catch(() => {});
  },
};
