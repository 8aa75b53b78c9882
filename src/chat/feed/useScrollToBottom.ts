import { useEffect, useState, useSyncExternalStore, type RefObject } from 'react';
import type { ChatMessage } from '@/core/api/records/chat';
import { createScrollFollower } from './scrollFollower';

interface ScrollableList {
  scrollToEnd: (options?: { animated?: boolean }) => unknown;
}

/** The functions stay the same for the list's whole life: some lists throw when they change. */
export function useScrollToBottom(
  list: RefObject<ScrollableList | null>,
  messages: ChatMessage[],
  userId: number | null | undefined,
) {
  const [follower] = useState(() => createScrollFollower(() => void list.current?.scrollToEnd({ animated: true })));
  const { isAtBottom, unreadCount } = useSyncExternalStore(
    follower.subscribe,
    follower.getSnapshot,
    follower.getSnapshot,
  );
  useEffect(() => follower.follow(messages, userId), [follower, messages, userId]);
  const { handleViewableItemsChanged, scrollToBottom } = follower;
  return { isAtBottom, unreadCount, handleViewableItemsChanged, scrollToBottom };
}
