export type SessionCheckResult =
  | { kind: 'ok' }
  | { kind: 'http'; status: number; code: string | null }
  | { kind: 'network' };

type SessionVerdict = 'alive' | 'dead' | 'unknown';

const DEAD_TOKEN_CODES: readonly string[] = ['token_revoked', 'token_expired'];
/** So long after its own end, a rejection without a code still proves nothing. */
const EXPIRY_MARGIN_MS = 3_600_000;

const BASE64URL = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_';

/** One character a byte. */
function decodeBase64url(text: string): string {
  let decoded = '';
  let held = 0;
  let bits = 0;
  for (const sign of text) {
    held = (held << 6) | BASE64URL.indexOf(sign);
    bits += 6;
    if (bits < 8) continue;
    bits -= 8;
    decoded += String.fromCharCode((held >> bits) & 255);
  }
  return decoded;
}

function readContent(part: string): unknown {
  const text = part.replace(/=+$/, '');
  if (text.length % 4 === 1 || !/^[\w-]*$/.test(text)) return null;
  try {
    return JSON.parse(decodeBase64url(text));
  } catch {
    return null;
  }
}

function expiryIn(part: string | undefined): number | null {
  const expiry = (readContent(part ?? '') as { exp?: unknown } | null)?.exp;
  return typeof expiry === 'number' ? expiry * 1000 : null;
}

/** When a well-formed token ends, in milliseconds since the epoch. */
export function decodeJwtExpMs(token: unknown): number | null {
  const parts = typeof token === 'string' ? token.split('.') : [];
  const expiry = parts.length === 3 ? expiryIn(parts[1]) : null;
  return expiry !== null && Number.isFinite(expiry) && expiry > 0 ? expiry : null;
}

/** The same for an admin token, whose form is taken less strictly: one that ended at 0 has ended. */
export const jwtExpiryMs = (token: string): number | null => expiryIn(token.split('.')[1]);

const isTokenCode = (code: unknown): boolean => typeof code === 'string' && code.startsWith('token_');

export const isTokenRejection = (status: number, code: unknown): boolean =>
  status === 401 && (code === undefined || code === null || code === '' || isTokenCode(code));

export function sessionVerdict(result: SessionCheckResult, token: string, now: number): SessionVerdict {
  if (result.kind === 'ok') return 'alive';
  if (result.kind === 'network' || result.status !== 401) return 'unknown';
  if (result.code) return DEAD_TOKEN_CODES.includes(result.code) ? 'dead' : 'unknown';
  const expiry = decodeJwtExpMs(token);
  return expiry !== null && now > expiry + EXPIRY_MARGIN_MS ? 'dead' : 'unknown';
}
