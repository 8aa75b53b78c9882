const MEMORY = 'place among the tabs';
/** A page that is loaded anew gives its place free only when it has gone. */
const PATIENCE_MS = 2000;

let place = 1;

/** The browser frees it when the tab closes, however it does. */
const take = (wanted: number, options: LockOptions) =>
  new Promise<boolean>((tell) => {
    const hold = (lock: Lock | null) => {
      tell(lock !== null);
      return lock ? new Promise<void>(() => {}) : undefined;
    };
    navigator.locks.request(`tab ${wanted}`, options, hold).catch(() => tell(false));
  });

async function findPlace(): Promise<void> {
  // An address without encryption has no locks.
  if (!('locks' in navigator)) return;
  const before = Number(sessionStorage.getItem(MEMORY));
  if (before > 0 && (await take(before, { signal: AbortSignal.timeout(PATIENCE_MS) }))) place = before;
  else while (!(await take(place, { ifAvailable: true }))) place += 1;
  sessionStorage.setItem(MEMORY, String(place));
}

/**
 * Fulfilled once it is known which of the open tabs this is: the next one in its place finds what it leaves. A full
 * store only can't remember it.
 */
export const placeIsKnown = findPlace().catch(() => {});

const MARK = /^\d+~/;

/** Each tab keeps what waits in it to be sent in folders of its own. */
export const inThisTab = (folder: string): string => (place === 1 ? folder : `${place}~${folder}`);

/** Whether it lies in that folder of any tab. */
export const isInAnyTab = (folder: string, path: string): boolean => path.replace(MARK, '').startsWith(`${folder}/`);
