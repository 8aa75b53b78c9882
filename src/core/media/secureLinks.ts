import { fieldOf, TUNNEL_HEADERS } from '@/core/api/request';
import { serviceNow } from '@/core/api/serviceClock';
import { API_BASE_URL } from '@/platform/settings';
import { resolveMessageMediaUrl } from './mediaUrl';

const SECURE_PREFIX = 'secure:';
const SECURE_LINK_MARGIN_MS = 30_000;

const links = new Map<number, { uri: string; expiresAt: number }>();
let generation = 0;

export function isSecureRef(value: unknown): value is string {
  return typeof value === 'string' && value.startsWith(SECURE_PREFIX);
}

export function secureRefId(value: string | null | undefined): number | null {
  if (!isSecureRef(value)) return null;
  const digits = value.slice(SECURE_PREFIX.length);
  const id = /^\d+$/.test(digits) ? Number(digits) : 0;
  return Number.isSafeInteger(id) && id > 0 ? id : null;
}

/** The link that an earlier look-up got, while it still lasts: what was shown before shows again at once. */
export function knownSecureLink(value: string | null | undefined): string | undefined {
  const known = links.get(secureRefId(value) ?? 0);
  return known && known.expiresAt - SECURE_LINK_MARGIN_MS > serviceNow() ? known.uri : undefined;
}

/** The loadable address of any message medium; private ones are exchanged for a short-lived link. */
export async function resolveSecureRef(
  token: string | null | undefined,
  value: string | null | undefined,
): Promise<string | undefined> {
  const id = secureRefId(value);
  if (id === null) return resolveMessageMediaUrl(value);
  const known = knownSecureLink(value);
  if (known) return known;

  const startedIn = generation;
  try {
    const response = await fetch(`${API_BASE_URL}/chat-attachments/${id}/link`, {
      headers: { ...TUNNEL_HEADERS, Authorization: `Bearer ${token}` },
    });
    if (!response.ok) return undefined;
    const answer: unknown = await response.json();
    const path = fieldOf(answer, 'url');
    // The account that asked may have gone meanwhile; its link is nobody else's.
    if (startedIn !== generation || typeof path !== 'string' || !path.startsWith('/')) return undefined;
    const uri = API_BASE_URL + path;
    links.set(id, { uri, expiresAt: Date.parse(String(fieldOf(answer, 'expiresAt'))) });
    return uri;
  } catch {
    return undefined;
  }
}

/** At every change of account. */
export function clearSecureCache(): void {
  generation += 1;
  links.clear();
}
