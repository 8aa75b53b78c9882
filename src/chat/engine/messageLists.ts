import type { ChatMessage } from '@/core/api/records/chat';
import type { Clock } from '@/platform/clock';
import { changeMessage, mergeMessages } from './merge';
import type { Arrival } from './outbox';
import { createReaders, type ReadUpdate } from './readMarks';

/** Thousands who write and read at once are one picture, drawn a few times a second. */
const PICTURE_MS = 250;
/** A phone that is slow to draw gets at most this part of its time taken for it: the rest is for the user's finger. */
const DRAWING_SHARE = 1 / 3;
const LONGEST_REST_MS = 1000;

/** The message in a list by rising id. */
function find(messages: readonly ChatMessage[], id: number): ChatMessage | undefined {
  let from = 0;
  let to = messages.length;
  while (from < to) {
    const middle = (from + to) >> 1;
    if (messages[middle]!.id < id) from = middle + 1;
    else to = middle;
  }
  return messages[from]?.id === id ? messages[from] : undefined;
}

interface ListOptions {
  clock: Clock;
  userId: () => number;
  publish: (visible: ChatMessage[]) => void;
  /** What is still on its way to the service. */
  entries: () => ChatMessage[];
  /** Takes out of it what has arrived. */
  onArrival: (messages: readonly ChatMessage[], from: Arrival['from']) => void;
}

export type MessageLists = ReturnType<typeof createMessageLists>;

/** What the service has and what is still on its way there; the screen sees both as one list. */
export function createMessageLists({ clock, userId, publish, entries, onArrival }: ListOptions) {
  let confirmed: ChatMessage[] = [];
  let shown = { confirmed, unsent: confirmed };
  let pagesAsked = 0;
  /** What has happened to messages since the pages that are awaited were asked for: those may be older. */
  let meanwhile: { id: unknown; fields: Partial<ChatMessage> }[] = [];

  const readers = createReaders(userId);
  let pictureAt = -Infinity;
  let restMs = PICTURE_MS;
  let cancelPicture: (() => void) | null = null;

  function show(): void {
    cancelPicture?.();
    cancelPicture = null;
    pictureAt = clock.now();
    confirmed = readers.addTo(confirmed);
    const unsent = entries();
    if (shown.confirmed === confirmed && shown.unsent === unsent) return;
    shown = { confirmed, unsent };
    publish(unsent.length === 0 ? confirmed : confirmed.concat(unsent));
  }

  function showNext(): void {
    show();
    // It has been drawn when the next task runs.
    clock.after(0, () => {
      const neededMs = (clock.now() - pictureAt) / DRAWING_SHARE;
      restMs = Math.min(Math.max(PICTURE_MS, neededMs), LONGEST_REST_MS);
    });
  }

  /** At once after a quiet moment, else with whatever else happens until the next picture. */
  function showSoon(): void {
    if (cancelPicture) return;
    const rest = restMs - Math.abs(clock.now() - pictureAt);
    if (rest > 0) cancelPicture = clock.after(rest, showNext);
    else showNext();
  }

  return {
    get confirmed() {
      return confirmed;
    },
    get newest() {
      return confirmed.at(-1)?.id ?? 0;
    },
    /** Another conversation is shown, or another account's. */
    begin(kept: ChatMessage[]): void {
      readers.forget();
      confirmed = kept;
    },
    forgetOldest(count: number): void {
      confirmed = confirmed.slice(count);
    },
    /** Something has happened to one message just now. */
    changeOne(id: unknown, fields: Partial<ChatMessage>): void {
      if (pagesAsked > 0) meanwhile.push({ id, fields });
      confirmed = changeMessage(confirmed, id, fields);
      showSoon();
    },
    markRead(update: ReadUpdate): void {
      readers.mark(update);
      showSoon();
    },
    findReader: readers.find,
    /** Until the returned function is called, no page undoes what happens. */
    askForPage(): () => void {
      pagesAsked += 1;
      return () => {
        pagesAsked -= 1;
        if (pagesAsked === 0) meanwhile = [];
      };
    },
    /** What the user writes shows at once. */
    refresh(): void {
      if (entries() !== shown.unsent) show();
    },
    find: (id: number) => find(confirmed, id),
    holds: (id: number) => find(confirmed, id) !== undefined,
    /** Takes in whole messages; `updated` is the list when more than a merge was needed. */
    receive(messages: readonly ChatMessage[], from: Arrival['from'], updated = mergeMessages(confirmed, messages)): void {
      confirmed = meanwhile.reduce((list, { id, fields }) => changeMessage(list, id, fields), updated);
      onArrival(messages, from);
      if (from === 'page') readers.markAgain();
      if (from === 'page' || messages.some(({ sender_id }) => sender_id === userId())) show();
      else showSoon();
    },
  };
}
