import { apiErrorStatus } from '@/core/api/errorTexts';

/** How something that was sent can be recognised among what the service has. */
export interface Trace<Answer> {
  /** What is sent, in plain values: the same once more is the same attempt. */
  of: readonly unknown[];
  /**
   * What the write would have answered, when the service has it; undefined when not. It is looked up as it was first
   * sent: what was in the list before then is something else.
   */
  find: (token: string) => Promise<Answer | undefined>;
}

/** Nobody knows whether it has arrived: the line broke, or the service did. */
export const wasUnanswered = (failure: unknown): boolean => {
  const status = apiErrorStatus(failure);
  return status !== null && (status === 0 || status >= 500);
};

/** What was sent and may have arrived, by account and content. */
const doubtful = new Map<string, Trace<unknown>['find']>();

/**
 * A write whose lost answer is looked for before it counts as failed, and before the same is sent once more. Where it
 * can't be looked for, it isn't sent again either.
 */
export function withTrace<Answer>(
  account: number | undefined,
  { of, find }: Trace<Answer>,
  write: (token: string) => Promise<Answer>,
): (token: string) => Promise<Answer> {
  const key = JSON.stringify([account, ...of]);
  return async (token) => {
    const findEarlier = doubtful.get(key) as Trace<Answer>['find'] | undefined;
    let found = await findEarlier?.(token);
    if (found === undefined) {
      try {
        found = await write(token);
      } catch (failure) {
        if (!wasUnanswered(failure)) throw failure;
        const findThis = findEarlier ?? find;
        doubtful.set(key, findThis);
        found = await findThis(token).catch(() => undefined);
        if (found === undefined) throw failure;
      }
    }
    doubtful.delete(key);
    return found;
  };
}
