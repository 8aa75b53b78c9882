import { isTokenRejection } from '@/core/auth/tokenExpiry';
import i18n from '@/i18n';
import { API_BASE_URL } from '@/platform/settings';
import { ApiError } from './ApiError';
import { noteServiceTime } from './serviceClock';
import { fitAnswer, type RecordOf } from './shapes';

const SLOW_TIMEOUT_MS = 150_000;
const WRITE_TIMEOUT_MS = 90_000;
const READ_TIMEOUT_MS = 30_000;

export const TUNNEL_HEADERS = { 'Bypass-Tunnel-Reminder': 'true', 'ngrok-skip-browser-warning': 'true' } as const;

const SLOW_PATH_PATTERN =
  /generate|analy|translate|assistant|zindo|copywriter|summary|ai-|diet-plan|weekly|program|extract|reanalyze|upload/i;

export interface RequestOptions {
  method?: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** JSON, or a form with files, which may take as long as its way is. */
  body?: string | FormData;
  /** How long to wait, where the path and the method don't say it. */
  timeoutMs?: number;
}

type BanHook = (reason: string | null, token: string | null) => void;
type UnauthorizedHook = (token: string) => void;

let onBanned: BanHook | null = null;
let onUnauthorized: UnauthorizedHook | null = null;

export function setOnBanned(hook: BanHook | null): void {
  onBanned = hook;
}

export function setOnUnauthorized(hook: UnauthorizedHook | null): void {
  onUnauthorized = hook;
}

export function requestTimeoutMs(path: string, method?: string): number {
  if (SLOW_PATH_PATTERN.test(path)) return SLOW_TIMEOUT_MS;
  return method && method.toUpperCase() !== 'GET' ? WRITE_TIMEOUT_MS : READ_TIMEOUT_MS;
}

export function networkErrorMessage(kind: 'timeout' | 'unreachable'): string {
  return kind === 'timeout'
    ? i18n.t('common.errorServerTimeout', {
        defaultValue: 'Le serveur Orvane met trop de temps à répondre. Vérifie ta connexion et réessaie.',
      })
    : i18n.t('common.errorServerUnreachable', { defaultValue: 'Impossible de joindre le serveur Orvane.' });
}

/** A field of a parsed answer whose shape nobody has checked. */
export function fieldOf(body: unknown, name: string): unknown {
  return typeof body === 'object' && body !== null && Object.hasOwn(body, name)
    ? (body as Record<string, unknown>)[name]
    : undefined;
}

export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return {};
  }
}

/** Tells the account about a ban or a rejected token before the caller gets its error. */
function reportAuthFailure(status: number, body: unknown, token: string | null | undefined): void {
  if (fieldOf(body, 'banned') && onBanned) {
    onBanned((fieldOf(body, 'reason') as string | null | undefined) ?? null, token || null);
    return;
  }
  if (token && onUnauthorized && isTokenRejection(status, fieldOf(body, 'code'))) onUnauthorized(token);
}

function describeFailure(failure: unknown, url: string): string {
  const { name, message, code, cause } = (failure ?? {}) as {
    name?: string;
    message?: string;
    code?: string | number;
    cause?: unknown;
  };
  return [
    `url=${url}`,
    name && `name=${name}`,
    `msg=${message || String(failure)}`,
    code && `code=${code}`,
    cause ? `cause=${JSON.stringify(cause)}` : '',
  ]
    .filter(Boolean)
    .join(' | ');
}

/** What an accepted exchange has brought, as its request expects it. */
function readAnswer<Answer>(method: string, path: string, text: string, expected?: RecordOf<Answer>): Answer {
  let answer: unknown;
  try {
    answer = JSON.parse(text);
  } catch {
    // What was written needs no words, but what was asked for does. A web page is never an answer: a hotel's network
    // sends the one where its guests sign in, and with success.
    const isLost = method === 'GET' ? text.trim() !== '' : text.trimStart().startsWith('<');
    answer = isLost ? undefined : {};
  }
  const fitting = expected ? fitAnswer(answer, expected, `${method} ${path}`) : answer;
  // What was written stays written, whatever its answer lacks.
  const read = method === 'GET' ? fitting : answer;
  if (read === undefined) throw new ApiError(networkErrorMessage('unreachable'), 0);
  return read as Answer;
}

/** One exchange with the service: no retry, no cache. `answer` says what is expected, and reads it. */
export async function request<Answer = unknown>(
  path: string,
  options: RequestOptions = {},
  token?: string | null,
  answer?: RecordOf<Answer>,
): Promise<Answer> {
  const { method = 'GET', body } = options;
  const url = API_BASE_URL + path;
  const exchange = new AbortController();
  const isForm = body instanceof FormData;
  const timeoutMs = options.timeoutMs ?? (isForm ? null : requestTimeoutMs(path, method));
  const timer = timeoutMs === null ? undefined : setTimeout(() => exchange.abort(), timeoutMs);
  try {
    let response: Response;
    try {
      response = await fetch(url, {
        method,
        body,
        signal: exchange.signal,
        headers: {
          // The HTTP client writes a form's own content type.
          ...(isForm ? {} : { 'Content-Type': 'application/json', ...TUNNEL_HEADERS }),
          ...(token ? { Authorization: `Bearer ${token}` } : {}),
        },
      });
    } catch (failure) {
      throw new ApiError(
        exchange.signal.aborted
          ? networkErrorMessage('timeout')
          : `Impossible de joindre le serveur Orvane (${describeFailure(failure, url)})`,
        0,
      );
    }

    noteServiceTime(response.headers.get('date'));

    let text = '';
    try {
      text = await response.text();
    } catch {
      // An answer cut off half-way is no success: its record would be missing.
      if (response.ok) throw new ApiError(networkErrorMessage(exchange.signal.aborted ? 'timeout' : 'unreachable'), 0);
    }
    if (response.ok) return readAnswer(method, path, text, answer);

    const refusal = parseJson(text);
    reportAuthFailure(response.status, refusal, token);
    const message =
      (fieldOf(refusal, 'error') as string | undefined) ||
      `Erreur ${response.status}${text ? `: ${text.slice(0, 200)}` : ''}`;
    throw new ApiError(
      message,
      response.status,
      Boolean(fieldOf(refusal, 'banned')),
      (fieldOf(refusal, 'reason') as string | null | undefined) ?? null,
      refusal,
    );
  } finally {
    clearTimeout(timer);
  }
}

/** A body whose absent keys stay out and whose nulls are sent. */
export const json = (method: NonNullable<RequestOptions['method']>, body: object): RequestOptions => ({
  method,
  body: JSON.stringify(body),
});

/** One path segment from outside text. */
export const segment = (value: string | number): string => encodeURIComponent(value);

/** A comma-joined list of query values; the commas themselves stay readable. */
export const commaList = (values: readonly (string | number)[]): string => values.map(encodeURIComponent).join(',');
