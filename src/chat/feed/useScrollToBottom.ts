import { useEffect, useState, useSyncExternalStore, type RefObject } from 'react';
import type { ChatMessage } from '@/core/api/records/chat';
import { followingEnd } from '@/platform/motion/followingEnd';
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
  const [follower] = useState(() =>
    // On its way there, a list that otherwise jumps would take the next jump for the user's scrolling.
    createScrollFollower(() => void list.current?.scrollToEnd({ animated: followingEnd.isAnimated })),
  );
  const { isAtBottom, unreadCount } = useSyncExternalStore(
    follower.subscribe,
    follower.getSnapshot,
    follower.getSnapshot,
  );
  useEffect(() => follower.follow(messages, userId), [follower, messages, userId]);
  const { handleViewableItemsChanged, scrollToBottom } = follower;
  return { isAtBottom, unreadCount, handleViewableItemsChanged, scrollToBottom };
}
