import type { ChatMessage } from '@/core/api/records/chat';
import { isSilent } from '@/core/api/unanswered';
import { SocketEvents } from '@/core/realtime/events';
import { createStore } from '@/core/store';
import { createCatchUp, type Listening } from './catchUp';
import { emptyChat, type ChatOperations, type ChatRoomOptions } from './chatRoomState';
import type { Dispatch } from './dispatch';
import { createHistory, pageFetcher } from './history';
import { createLiveHandlers } from './liveEvents';
import type { KeptFor } from './kept';
import { createMessageLists } from './messageLists';
import { createOperations } from './operations';
import { createReadMarks } from './readMarks';
import { createRenewal } from './renewal';
import type { Viewer } from './sending';
import type { ChatAccount, ChatServices } from './services';

const NO_SOCKET_RETRY_MS = 1000;
/** Nobody has filmed anything by then, and the messages are there. */
const VIDEO_LIMIT_AFTER_MS = 1000;
/**
 * Whoever follows a concert for hours needs no more of it at hand; going up, they get it again. Each picture of the list
 * costs a phone some time for every message that it holds.
 */
const MOST_HELD = 600;
const NOWHERE: ChatRoomOptions = { roomType: 'flight', roomId: 0 };
const NOBODY: ChatAccount = { token: null, user: null, businessAdminToken: null };

/** Operations that stay the same functions while the conversation behind them changes. */
function inTheOpenConversation<Operations extends object>(current: () => Operations): Operations {
  const follow = (name: string) => (...values: unknown[]) =>
    (current() as Record<string, (...values: unknown[]) => unknown>)[name]!(...values);
  return Object.fromEntries(Object.keys(current()).map((name) => [name, follow(name)])) as Operations;
}

/** One open conversation, for whichever screen shows it. */
export function createChatEngine(services: ChatServices, dispatchOf: KeptFor<Dispatch>) {
  const { clock, getSocket } = services;
  const store = createStore(emptyChat);
  let account = NOBODY;
  const userId = () => account.user?.id ?? 0;
  let dispatch = dispatchOf(0, NOWHERE.roomType, NOWHERE.roomId);
  let leaveDispatch = () => {};
  const lists = createMessageLists({
    clock,
    userId,
    publish: (messages) => store.set({ messages }),
    entries: () => dispatch.sender.entries,
    onArrival: (messages, from) => dispatch.sender.receive(messages, from),
  });

  let isOpen = false;
  let room = NOWHERE;
  let isFocused = false;

  let listening: Listening | null = null;
  let stopListening = () => {};

  const fetcher = () => pageFetcher(services.messages, account, lists.find);

  const readMarks = createReadMarks(
    clock,
    () => isFocused && services.app.isActive(),
    () => {
      const socket = getSocket();
      if (!socket?.connected) return false;
      socket.emit(SocketEvents.RoomRead, { roomId: room.roomId, roomType: room.roomType });
      return true;
    },
  );

  const retryIfPassing = (failure: unknown) => {
    if (isSilent(failure)) catchUp.retryLater();
  };

  const renewal = createRenewal({ lists, room: () => room, fetcher, onFailure: retryIfPassing });

  const catchUp = createCatchUp({
    clock,
    lists,
    renewal,
    fetcher,
    current: () => listening,
    onGapClosed: (hasOlderMessages = store.get().hasOlderMessages) => store.set({ hasHistory: true, hasOlderMessages }),
    onCaughtUp() {
      readMarks.ask();
      history.loadOwed();
    },
  });

  const history = createHistory({
    store,
    lists,
    renewal,
    room: () => room,
    fetcher,
    takeAhead: () =>
      account.token ? services.takeMessagesAhead(account.token, room.roomId, room.roomType) : null,
    onLoaded() {
      catchUp.startFromPage();
      readMarks.ask();
      clock.after(VIDEO_LIMIT_AFTER_MS, askVideoLimit);
    },
    onFailure: retryIfPassing,
  });

  function resync(): void {
    if (!listening) return;
    join();
    void catchUp.run(listening);
  }

  const viewer: Viewer = {
    holds: lists.holds,
    newest: () => lists.newest,
    isComplete: () => store.get().hasHistory && catchUp.isComplete,
    onMissingEcho: resync,
  };

  function openDispatch(): void {
    leaveDispatch();
    dispatch = dispatchOf(userId(), room.roomType, room.roomId);
    leaveDispatch = dispatch.showIn(viewer, () => {
      store.set(dispatch.attached);
      lists.refresh();
    });
  }

  function join(): void {
    const { roomType, roomId, flightNumber, flightDate } = room;
    console.debug('[useChatRoom] joinRoom', roomType, roomId, flightNumber, flightDate);
    const socket = getSocket();
    // Each connection joins anew; a join queued before it would only come twice.
    if (!socket?.connected) return;
    if (roomType === 'flight') socket.emit(SocketEvents.RoomJoin, { flightNumber, flightDate });
    else if (roomType === 'dm') socket.emit(SocketEvents.DmJoin, { dmRoomId: roomId });
    else socket.emit(SocketEvents.GroupJoin, { groupId: roomId });
  }

  function listen(): void {
    stopListening();
    const socket = getSocket();
    if (!socket) {
      stopListening = clock.after(NO_SOCKET_RETRY_MS, listen);
      return;
    }
    const own: Listening = { room, hasEnded: false, hasHeard: false, wantsCatchUp: false };
    const handlers: Record<string, (payload: any) => void> = {
      ...createLiveHandlers({
        services,
        lists,
        room,
        userId,
        isFocused: () => isFocused,
        beforeNewMessage() {
          if (own.hasHeard) return;
          // The page that was fetched while joining may be older than the joining: others may have written in between.
          own.hasHeard = true;
          // Whoever leaves before those are there has read this one.
          if (catchUp.isComplete) readMarks.ask();
          catchUp.suspectGap();
          void catchUp.run(own);
        },
        onNewMessage() {
          if (lists.confirmed.length >= MOST_HELD && renewal.isAtEnd()) {
            lists.forgetOldest(MOST_HELD / 2);
            store.set({ hasOlderMessages: true });
          }
          if (!catchUp.isRunning) readMarks.ask();
        },
        onSendingRefused: () => dispatch.sender.failEarliest(),
      }),
      connect() {
        own.hasHeard = false;
        resync();
      },
    };
    for (const [event, handler] of Object.entries(handlers)) socket.on(event, handler);
    const stopWatching = services.app.onChange((isActive) => (isActive ? resync() : readMarks.lookAway()));
    listening = own;
    stopListening = () => {
      own.hasEnded = true;
      listening = null;
      stopWatching();
      for (const [event, handler] of Object.entries(handlers)) socket.off(event, handler);
      stopListening = () => {};
    };
    join();
  }

  function forgetConversation(): void {
    history.forget();
    catchUp.forget();
    readMarks.cancel();
    const { roomId, roomType } = room;
    const isHere = (message: ChatMessage) => message.room_id === roomId && message.room_type === roomType;
    lists.begin(lists.confirmed.every(isHere) ? lists.confirmed : lists.confirmed.filter(isHere));
  }

  async function askVideoLimit(): Promise<void> {
    if (!isOpen || !account.token) return;
    try {
      const { videoMaxDurationSeconds } = await services.settings.public(account.token);
      if (typeof videoMaxDurationSeconds === 'number') dispatch.attachments.limitVideos(videoMaxDurationSeconds);
    } catch {
      // The limit known so far goes on.
    }
  }

  const operations: ChatOperations = {
    reloadHistory: history.load,
    loadOlderMessages: history.loadOlder,
    handleMessagesInView: renewal.handleMessagesInView,
    findReader: lists.findReader,
    sendMessage: (request) => void dispatch.sender.send(request),
    handleSendText: (content, quote) =>
      void dispatch.sender.send({ type: 'text', content, ...(quote && { metadata: { quote } }) }),
    retrySend: (id) => void dispatch.sender.retry(id),
    discardSend: (id) => dispatch.sender.discard(id),
    ...inTheOpenConversation(() => dispatch.attachments.operations),
    ...createOperations({ services, store, token: () => account.token }),
  };

  return {
    subscribe: store.subscribe,
    getSnapshot: store.get,
    operations,

    /** Opens a conversation for an account, or takes over what has changed of them. */
    show(nextRoom: ChatRoomOptions, nextAccount: ChatAccount): void {
      const before = isOpen ? { room, account } : { room: NOWHERE, account: NOBODY };
      const isNewRoom = before.room.roomId !== nextRoom.roomId || before.room.roomType !== nextRoom.roomType;
      const isNewUser = before.account.user?.id !== nextAccount.user?.id;
      const isNewSession = !before.account.token !== !nextAccount.token;
      const isRenamed =
        before.room.flightNumber !== nextRoom.flightNumber || before.room.flightDate !== nextRoom.flightDate;
      const isStart = !isOpen;
      isOpen = true;
      room = nextRoom;
      account = nextAccount;

      if (isNewRoom || isNewUser) forgetConversation();
      if (isStart || isNewRoom || isNewUser) openDispatch();
      dispatch.update(room, account);
      if (isStart || isNewRoom || isNewUser || isNewSession || isRenamed) listen();
      if (isStart || isNewRoom || isNewUser || isNewSession) {
        // A latest page beside older messages could leave a hole between them.
        if (lists.confirmed.length > 0) resync();
        else void history.load();
      }
      if (isStart) dispatch.attachments.offerRecoveredPhoto();
      if (isNewRoom) readMarks.askIfOwed();
    },

    /** The screen is in front until the returned function is called. */
    followFocus: () => {
      isFocused = true;
      readMarks.askIfOwed();
      return () => {
        readMarks.lookAway();
        isFocused = false;
      };
    },

    /** The screen has gone; uploads that run still send their messages. */
    close: () => {
      isOpen = false;
      history.forget();
      stopListening();
      leaveDispatch();
      catchUp.forget();
      readMarks.lookAway();
    },
  };
}
