import type { Push, TappedData } from './push.types';

/** No push service reaches a page. Another page of the same address plays a tap by leaving its content here. */
const TAP = 'notification-tap';

function takeTap(): TappedData | null {
  const text = localStorage.getItem(TAP);
  if (text === null) return null;
  localStorage.removeItem(TAP);
  try {
    return JSON.parse(text) as TappedData;
  } catch {
    return null;
  }
}

export const push: Push = {
  isSupported: false,
  requestToken: async () => null,
  onTap(handler) {
    const look = () => {
      const data = takeTap();
      if (data) handler(data);
    };
    look();
    window.addEventListener('storage', look);
    return () => window.removeEventListener('storage', look);
  },
  onBackgroundData() {},
  setAppBadgeCount(count) {
    // Only an installed page has an icon to mark.
    navigator.setAppBadge?.(count).catch(() => {});
  },
};
