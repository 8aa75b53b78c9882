import type { ChatMessage } from '@/core/api/records/chat';
import { mergeMessages } from './merge';
import { EMPTY_OUTBOX, matchArrival, pendingEntries, type Arrival, type Outbox } from './pending';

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

export type MessageLists = ReturnType<typeof createMessageLists>;

/** What the service has and what is still on its way there; the screen sees both as one list. */
export function createMessageLists(publish: (visible: ChatMessage[]) => void) {
  let confirmed: ChatMessage[] = [];
  let outbox = EMPTY_OUTBOX;

  function change(next: { confirmed?: ChatMessage[]; outbox?: Outbox }): void {
    const { confirmed: nextConfirmed = confirmed, outbox: nextOutbox = outbox } = next;
    if (nextConfirmed === confirmed && nextOutbox === outbox) return;
    confirmed = nextConfirmed;
    outbox = nextOutbox;
    const pending = pendingEntries(outbox);
    publish(pending.length === 0 ? confirmed : confirmed.concat(pending));
  }

  return {
    get confirmed() {
      return confirmed;
    },
    get outbox() {
      return outbox;
    },
    change,
    holds: (id: number) => holds(confirmed, id),
    /** Takes in whole messages; `updated` is the list when more than a merge was needed. */
    receive(messages: readonly ChatMessage[], userId: number, from: Arrival['from'], updated?: ChatMessage[]): void {
      const before = confirmed;
      change({
        confirmed: updated ?? mergeMessages(before, messages),
        outbox: matchArrival(outbox, { messages, userId, from, wasShown: (id) => holds(before, id) }),
      });
    },
  };
}
