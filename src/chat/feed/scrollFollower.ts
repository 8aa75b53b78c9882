import type { ChatMessage } from '@/core/api/records/chat';
import { createStore } from '@/core/store';
import { newestRowId } from './messageList';

interface ViewableMessage {
  item: { id: number };
  isViewable: boolean;
}

/** Whether something was written, rather than a message of this phone's stored under its real id, or one taken away. */
const isNewer = (id: number, previous: number) => (id < 0 ? id < previous : previous > 0 && id > previous);

/** Knows whether the newest message is in view, and counts what comes in while the user reads older ones. */
export function createScrollFollower(scrollToEnd: () => void) {
  const store = createStore({ isAtBottom: true, unreadCount: 0 });
  let newestRow: number | null = null;
  let newestMessage: number | null = null;
  /** An own message that couldn't be sent stays below what comes in after it. */
  let newestStored = 0;

  const setAtBottom = (isAtBottom: boolean) =>
    store.set(isAtBottom ? { isAtBottom, unreadCount: 0 } : { isAtBottom });

  return {
    subscribe: store.subscribe,
    getSnapshot: store.get,

    /** Takes the whole list, newest last. */
    follow: (messages: ChatMessage[], userId: number | null | undefined): void => {
      const newest = messages.at(-1);
      newestRow = newestRowId(messages);
      if (!newest) return;
      const previous = newestMessage;
      const previousStored = newestStored;
      const stored = messages.findLast(({ id }) => id > 0);
      newestMessage = newest.id;
      newestStored = stored?.id ?? 0;
      if (previous === null) return;
      if (newest.sender_id === userId && isNewer(newest.id, previous)) {
        // The list has to lay out the new row first.
        requestAnimationFrame(scrollToEnd);
        setAtBottom(true);
      } else if (stored && stored.id > previousStored && stored.sender_id !== userId && !store.get().isAtBottom) {
        store.set({ unreadCount: store.get().unreadCount + 1 });
      }
    },
    /** A list that has its end in view, or is on its way there, says so: the newest row may be too tall to count. */
    handleViewableItemsChanged: (items: readonly ViewableMessage[], isAtEnd = false): void =>
      setAtBottom(isAtEnd || items.some(({ item, isViewable }) => isViewable && item.id === newestRow)),
    scrollToBottom: (): void => {
      scrollToEnd();
      setAtBottom(true);
    },
  };
}
