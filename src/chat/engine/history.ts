import type { Store } from '@/core/store';
import { messagesFrom } from '../records';
import type { ChatData, ChatRoomOptions } from './chatRoomState';
import type { MessageLists } from './messageLists';
import type { Renewal } from './renewal';
import { type FetchPage, type Page, PAGE_LENGTH } from './resync';
import type { ChatAccount, ChatServices } from './services';

function pageFrom(sent: unknown[], { roomId, roomType }: ChatRoomOptions, find?: MessageLists['find']): Page {
  return {
    messages: messagesFrom(sent, find)
      .filter((message) => message.room_id === roomId && message.room_type === roomType)
      .sort((one, other) => one.id - other.id),
    isFull: sent.length >= PAGE_LENGTH,
  };
}

/** Null while nobody is signed in. */
export function pageFetcher(
  api: ChatServices['messages'],
  { token }: ChatAccount,
  find?: MessageLists['find'],
): FetchPage | null {
  if (!token) return null;
  return async (room, place) => {
    const { messages } = await api.history(token, room.roomId, room.roomType, PAGE_LENGTH, place);
    return pageFrom(messages, room, find);
  };
}

interface HistoryOptions {
  store: Store<ChatData>;
  lists: MessageLists;
  renewal: Renewal;
  room: () => ChatRoomOptions;
  fetcher: () => FetchPage | null;
  /** The latest page as it was when the user opened the conversation. */
  takeAhead: () => Promise<{ messages: unknown[] }> | null;
  onLoaded: () => void;
  onFailure: (failure: unknown) => void;
}

/** The latest page when a conversation opens, and older ones as the user goes up. */
export function createHistory(options: HistoryOptions) {
  const { store, lists, renewal, room, fetcher, takeAhead, onLoaded, onFailure } = options;
  /** Another one with each load and each conversation, so that late answers find out. */
  let current = {};
  /** A reader at the top can't go further up to ask once more for what a break has kept away. */
  let isOlderOwed = false;

  /** Something to read until the latest page is there, which may know more. */
  async function showAhead(own: object): Promise<void> {
    try {
      const answer = await takeAhead();
      if (!answer || own !== current || store.get().hasHistory) return;
      const page = pageFrom(answer.messages, room(), lists.find);
      lists.receive(page.messages, 'page');
      store.set({ hasHistory: true, hasOlderMessages: page.isFull, isLoadingHistory: false });
    } catch {
      // The latest page is on its way.
    }
  }

  async function load(): Promise<void> {
    const fetchPage = fetcher();
    if (!fetchPage) return;
    const own = (current = {});
    const endAsking = lists.askForPage();
    void showAhead(own);
    try {
      const page = await fetchPage(room());
      if (own !== current) return;
      // Whoever waited long for it may have missed more than it holds.
      const isApart = page.isFull && (page.messages[0]?.id ?? 0) > lists.newest;
      lists.receive(page.messages, 'page', isApart ? page.messages : undefined);
      store.set({ hasHistory: true, hasOlderMessages: page.isFull });
      onLoaded();
    } catch (failure) {
      if (own === current) {
        store.set({ historyFailure: failure });
        onFailure(failure);
      }
    } finally {
      endAsking();
    }
    if (own === current) store.set({ isLoadingHistory: false });
  }

  async function loadOlder(isOwed = false): Promise<void> {
    const fetchPage = fetcher();
    const oldest = lists.confirmed[0]?.id;
    const { isLoadingOlder, hasOlderMessages } = store.get();
    if (!fetchPage || isLoadingOlder || !hasOlderMessages || oldest === undefined) return;
    store.set({ isLoadingOlder: true });
    const own = current;
    const tellArrived = renewal.askForOlder();
    const endAsking = lists.askForPage();
    try {
      const page = await fetchPage(room(), { before: oldest });
      // The list may have begun anew meanwhile; a page from before the gap would hide it.
      if (own === current && lists.confirmed[0]?.id === oldest) {
        const older = page.messages.filter((message) => message.id < oldest);
        lists.receive(older, 'page');
        tellArrived(older.length);
        store.set({ hasOlderMessages: older.length > 0 && page.isFull });
      }
    } catch (failure) {
      if (own === current) {
        isOlderOwed = true;
        // What fails again though the line is back waits for the next break, or for the reader.
        if (!isOwed) onFailure(failure);
      }
    }
    endAsking();
    if (own === current) store.set({ isLoadingOlder: false });
  }

  /** The line is back. */
  function loadOwed(): void {
    if (!isOlderOwed) return;
    isOlderOwed = false;
    void loadOlder(true);
  }

  function forget(): void {
    current = {};
    isOlderOwed = false;
    store.set({ hasHistory: false, isLoadingOlder: false });
  }

  return { load, loadOlder: () => loadOlder(), loadOwed, forget };
}
