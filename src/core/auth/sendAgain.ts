import { ApiError } from '@/core/api/ApiError';
import { fieldOf } from '@/core/api/request';
import { isTokenRejection } from './tokenExpiry';

export const isRefusedToken = (failure: unknown): boolean =>
  failure instanceof ApiError && isTokenRejection(failure.status, fieldOf(failure.data, 'code'));

/**
 * Sends one request, and once more when the service refused nothing but its token: such a request has done nothing.
 * `replace` finds the next token; null when there is none.
 */
export async function sendAgain<Answer>(
  token: string,
  send: (token: string) => Promise<Answer>,
  replace: (refused: string) => Promise<string | null>,
): Promise<Answer> {
  try {
    return await send(token);
  } catch (failure) {
    const next = isRefusedToken(failure) ? await replace(token) : null;
    if (next === null) throw failure;
    return send(next);
  }
}
