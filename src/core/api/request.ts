import { isTokenRejection } from '@/core/auth/tokenExpiry';
import i18n from '@/i18n';
import { API_BASE_URL } from '@/platform/settings';
import { ApiError } from './ApiError';

export const SLOW_TIMEOUT_MS = 150_000;
export const WRITE_TIMEOUT_MS = 90_000;
export const READ_TIMEOUT_MS = 30_000;

export const TUNNEL_HEADERS = { 'Bypass-Tunnel-Reminder': 'true', 'ngrok-skip-browser-warning': 'true' } as const;

const SLOW_PATH_PATTERN =
  /generate|analy|translate|assistant|zindo|copywriter|summary|ai-|diet-plan|weekly|program|extract|reanalyze|upload/i;

export interface RequestOptions {
  method?: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  body?: string;
  headers?: Record<string, string>;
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
export function reportAuthFailure(status: number, body: unknown, token: string | null | undefined): void {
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

/** One exchange with the service: no retry, no cache. */
export async function request<Answer = unknown>(
  path: string,
  options: RequestOptions = {},
  token?: string | null,
): Promise<Answer> {
  const url = API_BASE_URL + path;
  const exchange = new AbortController();
  const timer = setTimeout(() => exchange.abort(), options.timeoutMs ?? requestTimeoutMs(path, options.method));
  try {
    let response: Response;
    try {
      response = await fetch(url, {
        method: options.method ?? 'GET',
        body: options.body,
        signal: exchange.signal,
        headers: {
          'Content-Type': 'application/json',
          ...TUNNEL_HEADERS,
          ...options.headers,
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

    let text = '';
    try {
      text = await response.text();
    } catch {
      // An answer cut off half-way is no success: its record would be missing.
      if (response.ok) throw new ApiError(networkErrorMessage(exchange.signal.aborted ? 'timeout' : 'unreachable'), 0);
    }
    const body = parseJson(text);
    if (response.ok) return body as Answer;

    reportAuthFailure(response.status, body, token);
    const message =
      (fieldOf(body, 'error') as string | undefined) ||
      `Erreur ${response.status}${text ? `: ${text.slice(0, 200)}` : ''}`;
    throw new ApiError(
      message,
      response.status,
      Boolean(fieldOf(body, 'banned')),
      (fieldOf(body, 'reason') as string | null | undefined) ?? null,
      body,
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
