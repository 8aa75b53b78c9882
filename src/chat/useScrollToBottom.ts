import { useCallback, useEffect, useRef, useState, type RefObject } from 'react';
import type { ChatMessage } from '@/core/api/records/chat';
import { newestRowId } from './messageList';

interface ScrollableList {
  scrollToEnd: (options?: { animated?: boolean }) => unknown;
}

export interface ViewableMessage {
  item: { id: number };
  isViewable: boolean;
}

/** Follows whether the newest message is in view, and counts what comes in while the user reads older ones. */
export function useScrollToBottom(
  list: RefObject<ScrollableList | null>,
  messages: ChatMessage[],
  userId: number | null | undefined,
) {
  const [isAtBottom, setIsAtBottom] = useState(true);
  const [unreadCount, setUnreadCount] = useState(0);
  const atBottom = useRef(true);
  const newestRow = useRef<number | null>(null);
  const newestMessage = useRef<number | null>(null);

  // The list keeps the functions it is given first, and some throw when they change.
  const setAtBottom = useCallback((value: boolean) => {
    atBottom.current = value;
    setIsAtBottom(value);
    if (value) setUnreadCount(0);
  }, []);

  const scrollToBottom = useCallback(() => {
    void list.current?.scrollToEnd({ animated: true });
    setAtBottom(true);
  }, [list, setAtBottom]);

  const handleViewableItemsChanged = useCallback(
    (items: readonly ViewableMessage[]) => {
      setAtBottom(items.some(({ item, isViewable }) => isViewable && item.id === newestRow.current));
    },
    [setAtBottom],
  );

  useEffect(() => {
    const newest = messages.at(-1);
    newestRow.current = newestRowId(messages);
    if (!newest) return;
    const previous = newestMessage.current;
    newestMessage.current = newest.id;
    if (previous === null || previous === newest.id) return;
    if (newest.sender_id === userId) {
      const frame = requestAnimationFrame(scrollToBottom);
      setAtBottom(true);
      return () => cancelAnimationFrame(frame);
    }
    if (!atBottom.current) setUnreadCount((count) => count + 1);
  }, [messages, userId, scrollToBottom, setAtBottom]);

  return { isAtBottom, unreadCount, handleViewableItemsChanged, scrollToBottom };
}
