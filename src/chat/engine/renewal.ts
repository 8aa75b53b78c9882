import type { ChatMessage } from '@/core/api/records/chat';
import type { ChatRoomOptions } from './chatRoomState';
import type { MessageLists } from './messageLists';
import { type FetchPage, PAGE_LENGTH, renewBefore } from './resync';

/** So many messages away from a page, the reader is about to come to it; few enough to leave the list's end in peace. */
const NEAR = 20;

/** Messages that were read before the last break, by their ids. */
interface OldPage {
  oldest: number;
  newest: number;
  /** The reader is near while one of these is in view. */
  near: { from: number; to: number };
  isAsked: boolean;
}

/** The first messages of a list, as many as `end` says, in pages. */
function pagesOf(messages: readonly ChatMessage[], end: number): OldPage[] {
  const pages: OldPage[] = [];
  for (let after = end; after > 0; after -= PAGE_LENGTH) {
    const start = Math.max(after - PAGE_LENGTH, 0);
    pages.push({
      oldest: messages[start]!.id,
      newest: messages[after - 1]!.id,
      near: {
        from: messages[Math.max(start - NEAR, 0)]!.id,
        to: messages[Math.min(after - 1 + NEAR, messages.length - 1)]!.id,
      },
      isAsked: false,
    });
  }
  return pages;
}

interface RenewalOptions {
  lists: MessageLists;
  room: () => ChatRoomOptions;
  fetcher: () => FetchPage | null;
  onFailure: (failure: unknown) => void;
}

export type Renewal = ReturnType<typeof createRenewal>;

/** What has happened to older messages during a break: each page is read again once, when the reader comes near it. */
export function createRenewal({ lists, room, fetcher, onFailure }: RenewalOptions) {
  /** Another array after each break and in each conversation, so that late answers find out. */
  let pages: OldPage[] = [];
  let inView: readonly number[] = [];
  /** The list moves along with what comes in, and may not have shown the newest yet. */
  let isFollowing = false;
  /** What has been forgotten comes back with the older pages, or there would be a hole after it. */
  const isHeld = ({ newest }: OldPage) => newest >= (lists.confirmed[0]?.id ?? 0);

  async function renew(page: OldPage, fetchPage: FetchPage): Promise<void> {
    const own = pages;
    const before = page.newest + 1;
    page.isAsked = true;
    const endAsking = lists.askForPage();
    try {
      const answer = await fetchPage(room(), { before });
      // A service that doesn't know "before" answers with its latest page.
      if (own !== pages || !isHeld(page) || (answer.messages.at(-1)?.id ?? 0) >= before) return;
      lists.receive(answer.messages, 'page', renewBefore(lists.confirmed, before, answer));
      const reached = answer.messages[0]?.id ?? 0;
      // What can't be shown takes up room in a page, too.
      if (answer.isFull && reached > page.oldest) pages.push({ ...page, newest: reached - 1, isAsked: false });
    } catch (failure) {
      if (own === pages) onFailure(failure);
    } finally {
      endAsking();
    }
    if (own === pages) renewNear();
  }

  function renewNear(): void {
    const fetchPage = fetcher();
    if (!fetchPage) return;
    // The screen may not have told yet that it shows another conversation.
    const seen = inView.filter(lists.holds);
    const isNear = ({ near }: OldPage) => seen.some((id) => id >= near.from && id <= near.to);
    for (const page of pages.filter((each) => !each.isAsked && isHeld(each) && isNear(each))) void renew(page, fetchPage);
  }

  return {
    renewNear,
    /** Whether the reader has come so far, or close to it; nobody knows of a screen that hasn't told yet. */
    isAtEnd(end = lists.newest): boolean {
      if (isFollowing) return true;
      const { confirmed } = lists;
      const near = confirmed[Math.max(confirmed.findLastIndex(({ id }) => id <= end) - NEAR, 0)]?.id ?? 0;
      const seen = inView.filter(lists.holds);
      return seen.length === 0 || seen.some((id) => id >= near);
    },
    handleMessagesInView: (ids: readonly number[], followsEnd = false): void => {
      isFollowing = followsEnd;
      // A message that is taller than the screen leaves none; the reader still is where they were.
      if (ids.length === 0) return;
      inView = ids;
      renewNear();
    },
    /** After a break only what comes from this message on is known to be up to date. */
    startFrom(id: number | undefined): void {
      pages = pagesOf(lists.confirmed, lists.confirmed.findIndex((message) => message.id === id));
    },
    /** The returned function takes the number of messages that an older page has brought: a break may have come first. */
    askForOlder(): (count: number) => void {
      const own = pages;
      return (count) => {
        if (own === pages) return;
        pages.push(...pagesOf(lists.confirmed, count));
        renewNear();
      };
    },
    forget(): void {
      pages = [];
    },
  };
}
