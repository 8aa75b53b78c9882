import { apiErrorStatus } from '@/core/api/errorTexts';
import { answeredSoon, isSilent, wasUnanswered } from '@/core/api/unanswered';
import { type Kept, kept } from '@/core/kept';
import { type Clock, pause, systemClock } from '@/platform/clock';

/** Something that the service has, and by what it is known there. */
interface Stored {
  id: number | string;
}

/** How something that is sent can be recognised among what the service has. */
export interface Attempt<Answer> {
  /** Where it is typed, as `useKept` names it: once that is emptied, the same words are something new. */
  place: string;
  /**
   * What is sent, in plain values: the same once more from there is the same attempt, also after the app has ended.
   * Without it, only whoever holds on to the attempt carries it on.
   */
  of?: readonly unknown[];
  /**
   * All that the service has and that could be it, as the write would have answered. `known` is what this has found
   * before the attempt left, which comes first.
   */
  find: (token: string, known?: readonly Stored['id'][]) => Promise<readonly (NoInfer<Answer> & Stored)[]>;
  /**
   * What is found can't be anything else, such as a file that was uploaded for it alone: nothing has to be known of the
   * service before it leaves.
   */
  isUnmistakable?: boolean;
  /** How long the service may work on it before it can be found: only then it is sent once more. */
  worksForMs?: number;
}

const plain = (text: string | null | undefined) => (text ?? '').replace(/\r\n?/g, '\n').trim();

/** Whether a stored text is the typed one: a browser's form changes its line breaks, and the service may trim it. */
export const isSameText = (stored: string | null | undefined, typed: string | null | undefined): boolean =>
  plain(stored) === plain(typed);

/** What has left the phone. */
interface Departed {
  place: string;
  of?: string;
  /** The last time; not yet where it is missing. */
  since?: number;
  /** The service itself has told that the last time failed: it no longer works on it. */
  hasFailed?: boolean;
  /** What the service had before, or has from another attempt. */
  known: readonly Stored['id'][];
}

const NOTES = 'attempts';
const LOOK_EVERY_MS = 5000;

/** Behind a broken line, or a gateway that has given up, the service may go on working. */
const CUT_OFF: readonly (number | null)[] = [0, 502, 504];

/** By then nobody comes back to what was typed. */
const FORGOTTEN_AFTER_MS = 30 * 24 * 60 * 60_000;

/** Nothing is found where the service refuses to say; without an answer it has to be asked again. */
function nothingIfRefused(failure: unknown): [] {
  if (isSilent(failure)) throw failure;
  return [];
}

/**
 * What goes over REST and must not go out twice. Each attempt is noted before it leaves, with what the service had until
 * then, and carried on until it was answered, found or refused: it is looked for before it counts as failed and before
 * it is sent once more. Where it can't be looked for, it isn't sent again either.
 */
export function createAttempts(kept: Pick<Kept, 'read' | 'write' | 'flush'>, clock: Clock) {
  /** Also what is still being looked for before it leaves. */
  const running = new Map<Departed, { account: number | undefined; sending: Promise<unknown> }>();

  function adopt(notes: unknown): readonly Departed[] {
    const isOpen = ({ of, since = 0 }: Departed) => of !== undefined && since > clock.now() - FORGOTTEN_AFTER_MS;
    return (notes as Departed[]).filter(isOpen);
  }
  const notesOf = (account: number | undefined) => kept.read(account, NOTES, adopt) ?? [];
  const note = (account: number | undefined, all: readonly Departed[]) =>
    kept.write(account, NOTES, all.length > 0 ? all : undefined);

  function carriedOn(account: number | undefined, { place, of }: Attempt<unknown>): Departed {
    const content = of && JSON.stringify(of);
    const begun = [...running].flatMap(([one, { account: sender }]) => (sender === account ? [one] : []));
    const known = [...notesOf(account), ...begun].find(
      (one) => content !== undefined && one.place === place && one.of === content,
    );
    return known ?? { place, of: content, known: [] };
  }

  /** One write for several things, of which some may have arrived: `open` says which ones it is for. */
  function beginEach<Answer, Written>(
    account: number | undefined,
    attempts: readonly Attempt<Answer>[],
    write: (token: string, open: readonly number[]) => Promise<Written>,
  ) {
    const parts = attempts.map((attempt) => ({ attempt, departed: carriedOn(account, attempt) }));
    type Part = (typeof parts)[number];
    const all = parts.map(({ departed }) => departed);

    function end(ended: readonly Departed[] = all): void {
      const notes = notesOf(account);
      const left = notes.filter((one) => !ended.includes(one));
      if (left.length < notes.length) note(account, left);
    }

    async function look(token: string, { attempt, departed }: Part) {
      const hasLeft = departed.since !== undefined;
      if (!hasLeft && attempt.isUnmistakable) return undefined;
      const things = await attempt.find(token, hasLeft ? departed.known : undefined).catch(nothingIfRefused);
      if (hasLeft) return things.find(({ id }) => !departed.known.includes(id));
      departed.known = things.map(({ id }) => id);
      return undefined;
    }

    /** Before it leaves, for the first time or again. */
    async function lookPatiently(token: string, part: Part) {
      const { attempt, departed } = part;
      const left = departed.hasFailed ? undefined : departed.since;
      let found = await look(token, part);
      while (!found && left !== undefined && Math.abs(clock.now() - left) < (attempt.worksForMs ?? 0)) {
        await pause(clock, LOOK_EVERY_MS);
        found = await look(token, part);
      }
      return found;
    }

    /** What has arrived belongs to its attempt: no other one from the same place takes it for its own. */
    async function claim(token: string, part: Part, found: Stored | undefined): Promise<void> {
      const others = notesOf(account).filter((one) => one.place === part.departed.place && !all.includes(one));
      if (others.length === 0) return;
      const own = found ?? (await answeredSoon(look(token, part)).catch(() => undefined));
      if (own) for (const other of others) other.known = [...other.known, own.id];
      note(account, notesOf(account));
    }

    async function exchange(token: string) {
      const found = await Promise.all(parts.map((part) => lookPatiently(token, part)));
      const open = parts.flatMap((_, index) => (found[index] ? [] : [index]));
      const leaving = open.map((index) => all[index]!);
      const leavingFirst = leaving.filter(({ since }) => since === undefined);
      let written: Written | undefined;
      if (open.length > 0) {
        for (const one of leaving) Object.assign(one, { since: clock.now(), hasFailed: false });
        note(account, [...new Set([...notesOf(account), ...leaving])]);
        kept.flush();
        try {
          written = await write(token, open);
        } catch (failure) {
          for (const one of leaving) one.hasFailed = !CUT_OFF.includes(apiErrorStatus(failure));
          note(account, notesOf(account));
          if (!wasUnanswered(failure)) {
            // An earlier time may have arrived all the same.
            end(leavingFirst);
            for (const one of leavingFirst) one.since = undefined;
            throw failure;
          }
          const looks = Promise.all(open.map((index) => look(token, parts[index]!)));
          const late = await answeredSoon(looks).catch(() => []);
          open.forEach((index, at) => (found[index] = late[at]));
          if (found.includes(undefined)) throw failure;
        }
      }
      await Promise.all(parts.map((part, index) => claim(token, part, found[index])));
      return { found, written };
    }

    return {
      send: (token: string) => {
        // The same form may have been opened once more while it was looked for or on its way.
        const earlier = Promise.allSettled(all.flatMap((one) => running.get(one)?.sending ?? []));
        const sending = earlier.then(() => exchange(token));
        for (const one of all) running.set(one, { account, sending });
        return sending.finally(() => {
          for (const one of all) if (running.get(one)?.sending === sending) running.delete(one);
        });
      },
      /** To be called when what was typed is emptied: an attempt lasts as long. */
      end: (): void => {
        for (const one of all) running.delete(one);
        end();
      },
      /** Whoever holds on to it lets go: only what can be sent again from its place is carried on. */
      letGo: (): void => end(all.filter(({ of }) => of === undefined)),
    };
  }

  return {
    beginEach,

    begin<Answer>(account: number | undefined, attempt: Attempt<Answer>, write: (token: string) => Promise<Answer>) {
      const { send, ...begun } = beginEach(account, [attempt], write);
      return {
        ...begun,
        send: async (token: string): Promise<Answer> => {
          const { found, written } = await send(token);
          return found[0] ?? (written as Answer);
        },
      };
    },

    /** What was typed there is gone. */
    leave: (account: number | undefined, place: string): void => {
      for (const [one, { account: sender }] of running) if (sender === account && one.place === place) running.delete(one);
      const notes = notesOf(account);
      const left = notes.filter((one) => one.place !== place);
      if (left.length < notes.length) note(account, left);
    },
  };
}

export const attempts = createAttempts(kept, systemClock);
