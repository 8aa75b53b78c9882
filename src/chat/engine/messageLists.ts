import type { ChatMessage } from '@/core/api/records/chat';
import { changeMessage, mergeMessages } from './merge';
import type { Arrival } from './outbox';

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
  publish: (visible: ChatMessage[]) => void;
  /** What is still on its way to the service. */
  entries: () => ChatMessage[];
  /** Takes out of it what has arrived. */
  onArrival: (messages: readonly ChatMessage[], from: Arrival['from']) => void;
}

export type MessageLists = ReturnType<typeof createMessageLists>;

/** What the service has and what is still on its way there; the screen sees both as one list. */
export function createMessageLists({ publish, entries, onArrival }: ListOptions) {
  let confirmed: ChatMessage[] = [];
  let shown = { confirmed, unsent: confirmed };
  let pagesAsked = 0;
  /** What has happened to messages since the pages that are awaited were asked for: those may be older. */
  let meanwhile: { id: unknown; fields: Partial<ChatMessage> }[] = [];

  function refresh(): void {
    const unsent = entries();
    if (shown.confirmed === confirmed && shown.unsent === unsent) return;
    shown = { confirmed, unsent };
    publish(unsent.length === 0 ? confirmed : confirmed.concat(unsent));
  }

  function change(next: ChatMessage[]): void {
    confirmed = next;
    refresh();
  }

  return {
    get confirmed() {
      return confirmed;
    },
    get newest() {
      return confirmed.at(-1)?.id ?? 0;
    },
    change,
    /** Something has happened to one message just now. */
    changeOne(id: unknown, fields: Partial<ChatMessage>): void {
      if (pagesAsked > 0) meanwhile.push({ id, fields });
      change(changeMessage(confirmed, id, fields));
    },
    /** Until the returned function is called, no page undoes what happens. */
    askForPage(): () => void {
      pagesAsked += 1;
      return () => {
        pagesAsked -= 1;
        if (pagesAsked === 0) meanwhile = [];
      };
    },
    /** To be called when the entries have changed. */
    refresh,
    find: (id: number) => find(confirmed, id),
    holds: (id: number) => find(confirmed, id) !== undefined,
    /** Takes in whole messages; `updated` is the list when more than a merge was needed. */
    receive(messages: readonly ChatMessage[], from: Arrival['from'], updated = mergeMessages(confirmed, messages)): void {
      confirmed = meanwhile.reduce((list, { id, fields }) => changeMessage(list, id, fields), updated);
      onArrival(messages, from);
      refresh();
    },
  };
}
