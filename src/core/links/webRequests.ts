import type { WebRequest } from '@/platform/phone/webView.types';

type WebDecision = 'load' | 'leave' | 'refuse';

/** What becomes of an address that a page inside the app wants to open: here, in the system's own app, or nowhere. */
export function decideWebRequest({ url, isTopFrame }: WebRequest, isInside: (url: string) => boolean): WebDecision {
  if (isInside(url) || url === 'about:blank' || !isTopFrame) return 'load';
  return /^(https?|mailto|tel):/i.test(url) ? 'leave' : 'refuse';
}

/** Whether an address lies below another one. It is compared as text, so a longer host name is no way in. */
export const isBelow = (url: string, base: string): boolean =>
  url === base || ['/', '?', '#'].some((next) => url.startsWith(base + next));
