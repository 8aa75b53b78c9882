import { serviceNow } from '@/core/api/serviceClock';
import { answeredSoon, isSilent, wasUnanswered } from '@/core/api/unanswered';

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

/** After this long the same text is a new one, not another attempt. */
const DOUBT_ENDS_MS = 12 * 60 * 60_000;

/** What was sent and may have arrived, by account and content. */
const doubtful = new Map<string, { find: Trace<unknown>['find']; since: number }>();

const keyOf = (account: number | undefined, of: Trace<unknown>['of']) => JSON.stringify([account, ...of]);

function doubtOf(key: string) {
  const doubt = doubtful.get(key);
  return doubt && Date.now() - doubt.since < DOUBT_ENDS_MS ? doubt : undefined;
}

/** Nothing is found where the service refuses to say; without an answer it has to be asked again. */
const unlessRefused = (failure: unknown): undefined => {
  if (isSilent(failure)) throw failure;
};

/**
 * A write whose lost answer is looked for before it counts as failed, and before the same is sent once more. Where it
 * can't be looked for, it isn't sent again either.
 */
export function withTrace<Answer>(
  account: number | undefined,
  { of, find }: Trace<Answer>,
  write: (token: string) => Promise<Answer>,
): (token: string) => Promise<Answer> {
  const key = keyOf(account, of);
  return async (token) => {
    const doubt = doubtOf(key);
    let found = (await doubt?.find(token).catch(unlessRefused)) as Answer | undefined;
    if (found === undefined) {
      try {
        found = await write(token);
      } catch (failure) {
        if (!wasUnanswered(failure)) throw failure;
        const kept = doubt ?? { find, since: Date.now() };
        doubtful.set(key, kept);
        found = (await answeredSoon(kept.find(token)).catch(() => undefined)) as Answer | undefined;
        if (found === undefined) throw failure;
      }
    }
    doubtful.delete(key);
    return found;
  };
}

interface TraceOfEach<Target> {
  of: readonly unknown[];
  /** Whether one of them has it. */
  find: (token: string, target: Target) => Promise<boolean>;
}

/** The same for what goes to several at once, and may have reached some of them: the others alone get it again. */
export function withTraceOfEach<Target>(
  account: number | undefined,
  { of, find }: TraceOfEach<Target>,
  targets: readonly Target[],
  write: (token: string, targets: readonly Target[]) => Promise<number>,
): (token: string) => Promise<number> {
  const keyFor = (target: Target) => keyOf(account, [...of, target]);
  const missing = async (token: string, among: readonly Target[]) => {
    const known = await Promise.all(among.map(async (target) => doubtOf(keyFor(target))?.find(token).catch(unlessRefused)));
    return among.filter((_, index) => !known[index]);
  };
  return async (token) => {
    const open = await missing(token, targets);
    let reached = targets.length - open.length;
    try {
      if (open.length > 0) reached += await write(token, open);
    } catch (failure) {
      if (!wasUnanswered(failure)) throw failure;
      for (const target of open) {
        const findThis = async (access: string) => (await find(access, target)) || undefined;
        const key = keyFor(target);
        doubtful.set(key, doubtOf(key) ?? { find: findThis, since: Date.now() });
      }
      const stillOpen = await answeredSoon(missing(token, open)).catch(() => open);
      if (stillOpen.length > 0) throw failure;
      reached += open.length;
    }
    for (const target of targets) doubtful.delete(keyFor(target));
    return reached;
  };
}

/** How far the service's clock and what the phone takes for it may lie apart. */
export const CLOCK_TOLERANCE_MS = 2 * 60_000;

/** Tells what the service has stored from now on from what was there before, `known` of it by id. */
export function sinceNow(known: readonly { id: number }[] = []): (id: number, storedAt: string) => boolean {
  const ids = new Set(known.map(({ id }) => id));
  const earliest = serviceNow() - CLOCK_TOLERANCE_MS;
  return (id, storedAt) => !ids.has(id) && Date.parse(storedAt) >= earliest;
}

/**
 * For what the service takes only once: it is sent again, and where that is refused, `look` tells whether the first
 * time had counted.
 */
export const onceMore =
  <Answer>(write: Trace<Answer>['find'], look: Trace<Answer>['find']): Trace<Answer>['find'] =>
  (token) =>
    write(token).catch((failure: unknown) => unlessRefused(failure) ?? look(token));
