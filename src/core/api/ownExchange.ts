import { API_BASE_URL } from '@/platform/settings';
import { ApiError } from './ApiError';
import { ReadableError } from './ReadableError';
import { fieldOf, parseJson } from './request';

interface ExchangeRules {
  /** What a refusal raises: an `ApiError` with status and answer, or a plain error with the message alone. */
  refusal: 'ApiError' | 'plain';
  /** The message of a refusal that names no error; "Erreur" and the status unless given. */
  refusalText?: string;
  /** Lets an answer that is no JSON fail with the parser's error instead of reading it as an empty object. */
  jsonOnly?: boolean;
}

/**
 * One exchange beside `request`: no tunnel headers, no report to the account. Unless the caller hands in a signal it
 * waits as long as the network does, and a network failure stays the HTTP client's own error.
 */
export async function ownExchange<Answer>(path: string, init: RequestInit, rules: ExchangeRules): Promise<Answer> {
  const response = await fetch(API_BASE_URL + path, init);
  // An answer cut off half-way is a network failure, unless its status already says that it was refused.
  const text = response.ok ? await response.text() : await response.text().catch(() => '');
  const body: unknown = rules.jsonOnly ? JSON.parse(text) : parseJson(text);
  if (response.ok) return body as Answer;

  const error = fieldOf(body, 'error');
  const reason = typeof error === 'string' ? error : undefined;
  const message = reason || (rules.refusalText ?? `Erreur ${response.status}`);
  if (rules.refusal === 'ApiError') throw new ApiError(message, response.status, false, null, body);
  throw reason ? new ReadableError(message) : new Error(message);
}

/** Sends a multipart form; the HTTP client writes its content type. */
export const sendForm = <Answer>(
  path: string,
  token: string,
  form: FormData,
  rules: ExchangeRules,
  signal?: AbortSignal,
): Promise<Answer> =>
  ownExchange(path, { method: 'POST', headers: { Authorization: `Bearer ${token}` }, body: form, signal }, rules);
