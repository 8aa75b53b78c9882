import { textOf } from '@/core/api/unchecked';
import { isBelow } from '@/core/links/webRequests';
import { API_BASE_URL } from '@/platform/settings';

const UPLOADS_FOLDER = '/uploads/';

/** The loadable form of what the user's own files and the service's announcements name, wherever it lies. */
export function resolveMediaUrl(given: string | null | undefined): string | undefined {
  const url = textOf(given);
  return url?.startsWith('/') ? API_BASE_URL + url : url;
}

/** The origin must end where ours does: "https://ours.example.evil" only begins like it. */
export function isOwnApiUrl(url: string | null | undefined): boolean {
  return Boolean(url) && isBelow(url!, API_BASE_URL);
}

/** What other members have put into a message, a cover or their picture may only ever lead to our own service. */
export function resolveMessageMediaUrl(given: string | null | undefined): string | undefined {
  const url = textOf(given);
  if (!url) return undefined;
  if (url.startsWith('/') && !url.startsWith('//')) return API_BASE_URL + url;
  if (isOwnApiUrl(url)) return url;
  if (!/^https?:\/\//i.test(url)) return undefined;
  const start = url.indexOf(UPLOADS_FOLDER, 1);
  if (start < 0) return undefined;
  const path = url.slice(start).split(/[?#]/, 1)[0]!;
  return path.includes('..') ? undefined : API_BASE_URL + path;
}

/**
 * Lets the service authorise a request that carries no header. Only for requests that the app makes itself:
 * the result holds the session and must not reach a browser, a share sheet, the clipboard or a log.
 */
export function withTokenForOwnApi(url: string, token: string | null | undefined): string {
  if (!token || !isOwnApiUrl(url)) return url;
  const fragmentStart = url.indexOf('#');
  const address = fragmentStart < 0 ? url : url.slice(0, fragmentStart);
  const fragment = fragmentStart < 0 ? '' : url.slice(fragmentStart);
  return `${address}${address.includes('?') ? '&' : '?'}token=${encodeURIComponent(token)}${fragment}`;
}
