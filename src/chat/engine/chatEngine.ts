import type { ChatMessage } from '@/core/api/records/chat';
import { SocketEvents } from '@/core/realtime/events';
import { createAttachments } from './attachments';
import { createCatchUp, type Listening } from './catchUp';
import { emptyChat, type ChatOperations, type ChatRoomOptions } from './chatRoomState';
import { takeVideos } from './finishedVideos';
import { createHistory, pageFetcher } from './history';
import { createLiveHandlers } from './liveEvents';
import { createMessageLists } from './messageLists';
import { createOperations } from './operations';
import { EMPTY_OUTBOX } from './pending';
import { createReadMarks } from './readMarks';
import { isPassing } from './retries';
import { createSender, sendUnseen } from './sending';
import type { ChatAccount, ChatServices } from './services';
import { createStore } from './store';

const NO_SOCKET_RETRY_MS = 1000;
const NOWHERE: ChatRoomOptions = { roomType: 'flight', roomId: 0 };
const NOBODY: ChatAccount = { token: null, user: null, businessAdminToken: null };

/** One open conversation, for whichever screen shows it. */
export function createChatEngine(services: ChatServices) {
  const { clock, getSocket } = services;
  const store = createStore(emptyChat);
  const lists = createMessageLists((messages) => store.set({ messages }));

  let isOpen = false;
  let room = NOWHERE;
  let account = NOBODY;
  let isFocused = false;

  let listening: Listening | null = null;
  let stopListening = () => {};
  let stopTakingVideos = () => {};

  const userId = () => account.user?.id ?? 0;

  const fetcher = () => pageFetcher(services.messages, account);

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

  const catchUp = createCatchUp({
    clock,
    lists,
    fetcher,
    userId,
    current: () => listening,
    onGapClosed: (hasOlderMessages = store.get().hasOlderMessages) => store.set({ hasHistory: true, hasOlderMessages }),
    onCaughtUp: readMarks.ask,
  });

  const history = createHistory({
    store,
    lists,
    room: () => room,
    userId,
    fetcher,
    onLoaded() {
      catchUp.startFromPage();
      readMarks.ask();
    },
    onFailure(failure) {
      if (isPassing(failure)) catchUp.retryLater();
    },
  });

  function resync(): void {
    if (!listening) return;
    join();
    void catchUp.run(listening);
  }

  const sender = createSender({ services, lists, room: () => room, userId, onMissingEcho: resync });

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
          catchUp.suspectGap();
          void catchUp.run(own);
        },
        onNewMessage() {
          if (!catchUp.isRunning) readMarks.ask();
        },
      }),
      connect() {
        own.hasHeard = false;
        resync();
      },
    };
    for (const [event, handler] of Object.entries(handlers)) socket.on(event, handler);
    const stopWatching = services.app.onActive(resync);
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
    const confirmed = lists.confirmed.every(isHere) ? lists.confirmed : lists.confirmed.filter(isHere);
    lists.change({ confirmed, outbox: EMPTY_OUTBOX });
  }

  async function askVideoLimit(token: string): Promise<void> {
    try {
      const { videoMaxDurationSeconds } = await services.settings.public(token);
      if (typeof videoMaxDurationSeconds === 'number') store.set({ videoMaxDurationSeconds });
    } catch {
      // The limit known so far goes on.
    }
  }

  const attachments = createAttachments({
    services,
    store,
    room: () => room,
    account: () => account,
    isOpen: () => isOpen,
    async send(to, request) {
      const isShown = isOpen && to.roomId === room.roomId && to.roomType === room.roomType;
      if (!isShown) return sendUnseen(getSocket(), to, request);
      sender.send(request);
      return true;
    },
  });

  const operations: ChatOperations = {
    reloadHistory: history.load,
    loadOlderMessages: history.loadOlder,
    sendMessage: sender.send,
    handleSendText: (content, quote) =>
      sender.send({ type: 'text', content, ...(quote && { metadata: { quote } }) }),
    retrySend: sender.retry,
    discardSend: sender.discard,
    ...attachments.operations,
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
      if (isStart || isNewRoom || isNewUser) {
        stopTakingVideos();
        stopTakingVideos = takeVideos({ userId: userId(), room }, (pendingVideo) => store.set({ pendingVideo }));
      }
      if (isStart || isNewRoom || isNewUser || isNewSession || isRenamed) listen();
      if (isStart || isNewRoom || isNewUser || isNewSession) {
        // A latest page beside older messages could leave a hole between them.
        if (lists.confirmed.length > 0) resync();
        else void history.load();
      }
      if (account.token && (isStart || isNewSession)) void askVideoLimit(account.token);
      if (isStart) attachments.offerRecoveredPhoto();
      if (isNewRoom) readMarks.askIfOwed();
    },

    /** The screen is in front until the returned function is called. */
    followFocus: () => {
      isFocused = true;
      readMarks.askIfOwed();
      return () => {
        isFocused = false;
      };
    },

    /** The screen has gone; uploads that run still send their messages. */
    close: () => {
      isOpen = false;
      history.forget();
      stopListening();
      stopTakingVideos();
      catchUp.forget();
      readMarks.cancel();
      sender.stop();
    },
  };
}
