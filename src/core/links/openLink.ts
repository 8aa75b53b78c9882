import { openUrl } from '@/platform/phone/openUrl';
import { settings } from '@/platform/settings';
import { isBelow } from './webRequests';

const schemeOf = (url: string) => /^([a-z][a-z\d+.-]*):/i.exec(url)?.[1]?.toLowerCase();

/** The service itself may stand on plain http while the app is being tried out. */
const isOurs = (url: string) =>
  [settings.apiOrigin, settings.backOfficeOrigin].some((origin) => isBelow(url, origin));

/**
 * Opens an address outside the app: a web page over https, or one of the other schemes that the caller expects.
 * Answers whether it opened.
 */
export async function openLink(url: string | null | undefined, otherSchemes: readonly string[] = []): Promise<boolean> {
  if (!url) return false;
  const scheme = schemeOf(url);
  const allowed = scheme !== undefined && (scheme === 'https' || otherSchemes.includes(scheme) || isOurs(url));
  return allowed && openUrl(url);
}
