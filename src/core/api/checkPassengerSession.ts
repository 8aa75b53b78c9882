/*
 * Sends the token straight to `/auth/me` with `fetch` and sorts the outcome into `ok`, `http` with
 * status and code, or `network`. A failed or timed-out fetch thus resolves as `network` and
 * doesn't reject.
 */
import type { SessionCheckResult } from '@/core/auth/tokenExpiry';
import { API_BASE_URL } from '@/platform/settings';
import { fieldOf, parseJson, TUNNEL_HEADERS } from './request';

/** Asks whether the service still accepts a token, without telling the account's own watchers. */
export async function checkPassengerSession(token: string, timeout = 15_000): Promise<SessionCheckResult> {
  const exchange = new AbortController();
  const timer = setTimeout(() => exchange.abort(), timeout);
  try {
    const response = await fetch(`${API_BASE_URL}/auth/me`, {
      signal: exchange.signal,
      headers: { 'Content-Type': 'application/json', ...TUNNEL_HEADERS, Authorization: `Bearer ${token}` },
    });
    if (response.ok) return { kind: 'ok' };
    // A body that fails to arrive is caught here, so the status already received isn't lost.
    const code = fieldOf(parseJson(await response.text().catch(() => '')), 'code');
    return { kind: 'http', status: response.status, code: typeof code === 'string' ? code : null };
  } catch {
    return { kind: 'network' };
  } finally {
    clearTimeout(timer);
  }
}
