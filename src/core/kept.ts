import { keptFiles } from '@/platform/files/keptFiles';
import type { KeptFiles } from '@/platform/files/keptFiles.types';
import { appForeground } from '@/platform/phone/appState';
import type { AppForeground } from '@/platform/phone/appState.types';
import { type Clock, systemClock } from '@/platform/clock';

const WRITE_AFTER_MS = 500;
/** For what costs nothing but a moment when it is lost: it may be long, and change with every message. */
const WRITE_AT_LEISURE_MS = 30_000;

/** Whether it is written to the files, and how soon. */
type Writing = 'soon' | 'atLeisure' | 'never';

type Account = number | undefined;

interface KeptNeeds {
  files: KeptFiles;
  clock: Clock;
  foreground: AppForeground;
}

/** Any text as a plain file name. */
const nameOf = (place: string) => encodeURIComponent(place).replaceAll('~', '%7E').replaceAll('%', '~');

/**
 * What each account has typed or wants to send, by place: in memory at once, and shortly after in the app's own files,
 * so that it is there again after Android has ended the app. Nobody waits for a file, and one that can't be written or
 * read costs only what it holds.
 */
export function createKept({ files, clock, foreground }: KeptNeeds) {
  const values = new Map<Account, Map<string, unknown>>();
  const changed = new Map<string, { account: number; place: string; writing: Writing }>();
  let cancelWriting: (() => void) | null = null;
  let cancelLeisure: (() => void) | null = null;
  const leaveListeners = new Set<(account: number) => void>();
  /** What their screens and requests still want to write would stay on the phone for good. */
  const gone = new Set<Account>();

  function valuesOf(account: Account): Map<string, unknown> {
    const known = values.get(account) ?? new Map<string, unknown>();
    values.set(account, known);
    return known;
  }

  function attempt<Result>(action: () => Result): Result | undefined {
    try {
      return action();
    } catch {
      return undefined;
    }
  }

  function store(key: string): void {
    const { account, place } = changed.get(key)!;
    const value = valuesOf(account).get(place);
    attempt(() => {
      if (value === undefined) files.remove(String(account), nameOf(place));
      else files.write(String(account), nameOf(place), JSON.stringify(value));
      changed.delete(key);
    });
  }

  /** What a full phone doesn't take is tried again: at once, as something else may have gone, and each time from then on. */
  function flush(): void {
    cancelWriting?.();
    cancelWriting = null;
    for (let round = 0; round < 2; round += 1) {
      for (const [key, { writing }] of changed) if (writing === 'soon') store(key);
    }
  }
  function flushAll(): void {
    cancelLeisure?.();
    cancelLeisure = null;
    flush();
    for (const key of changed.keys()) store(key);
  }
  foreground.onChange(flushAll);

  function write(account: Account, place: string, value: unknown, writing: Writing = 'soon'): void {
    if (gone.has(account)) return;
    valuesOf(account).set(place, value);
    if (account === undefined || writing === 'never') return;
    if (writing === 'soon') cancelWriting ??= clock.after(WRITE_AFTER_MS, flush);
    else cancelLeisure ??= clock.after(WRITE_AT_LEISURE_MS, flushAll);
    // What changed last is written last: a field is emptied after its text stands among what is being sent.
    const key = `${account} ${place}`;
    changed.delete(key);
    changed.set(key, { account, place, writing });
  }

  return {
    /** Undefined where there is nothing. What an earlier version of the app has kept passes `adopt` first. */
    read<Value>(account: Account, place: string, adopt: (value: unknown) => Value | undefined): Value | undefined {
      const known = valuesOf(account);
      if (!known.has(place)) {
        const text = account === undefined ? null : attempt(() => files.read(String(account), nameOf(place)));
        const value = text ? attempt(() => adopt(JSON.parse(text))) : undefined;
        known.set(place, value);
      }
      return known.get(place) as Value | undefined;
    },

    /** Undefined takes it away. */
    write,

    /** The account leaves the phone: nothing more is taken from it until it is welcome again. */
    forget(account: number): void {
      gone.add(account);
      values.delete(account);
      for (const [key, change] of changed) if (change.account === account) changed.delete(key);
      attempt(() => files.removeFolder(String(account)));
      for (const listener of leaveListeners) listener(account);
    },

    /** Who uses the app from now on. Another tab may have taken the one before off the phone. */
    welcome(account: Account): void {
      gone.delete(account);
      for (const [key, change] of changed) {
        if (change.account !== account && change.writing === 'atLeisure') changed.delete(key);
      }
    },

    /** For engines that hold an account's values themselves. */
    onForget: (listener: (account: number) => void): void => void leaveListeners.add(listener),

    /** Writes at once what waits, for what must not be lost in the next half second. */
    flush,
  };
}

export type Kept = ReturnType<typeof createKept>;

export const kept = createKept({ files: keptFiles, clock: systemClock, foreground: appForeground });
