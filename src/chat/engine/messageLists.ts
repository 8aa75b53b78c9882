import type { ChatMessage } from '@/core/api/records/chat';
import { mergeMessages } from './merge';
import type { Arrival } from './outbox';

/** Whether a list by rising id holds a message. */
function holds(messages: readonly ChatMessage[], id: number): boolean {
  let from = 0;
  let to = messages.length;
  while (from < to) {
    const middle = (from + to) >> 1;
    if (messages[middle]!.id < id) from = middle + 1;
    else to = middle;
  }
  return messages[from]?.id === id;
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
    /** To be called when the entries have changed. */
    refresh,
    holds: (id: number) => holds(confirmed, id),
    /** Takes in whole messages; `updated` is the list when more than a merge was needed. */
    receive(messages: readonly ChatMessage[], from: Arrival['from'], updated = mergeMessages(confirmed, messages)): void {
      confirmed = updated;
      onArrival(messages, from);
      refresh();
    },
  };
}
