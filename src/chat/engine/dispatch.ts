import type { ConversationType } from '@/core/api/records/chat';
import { createListeners, createStore } from '@/core/store';
import { createAttachments } from './attachments';
import { NOTHING_ATTACHED, type AttachmentData, type ChatRoomOptions } from './chatRoomState';
import { createComposerFiles } from './composerFiles';
import { pageFetcher } from './history';
import { keepEach, type KeptAs } from './kept';
import { createSender, type Viewer } from './sending';
import type { ChatAccount, ChatServices } from './services';

export type Dispatch = ReturnType<typeof createDispatch>;

interface DispatchPlace {
  keptAs: KeptAs;
  userId: number;
  roomType: ConversationType;
  roomId: number;
}

/**
 * What one account sends into one conversation: messages on their way or refused, and files that wait to be sent. It
 * goes on when the screen has gone, and the next screen finds it as it is then, also after the app has ended.
 */
function createDispatch(services: ChatServices, { keptAs, userId, roomType, roomId }: DispatchPlace) {
  let room: ChatRoomOptions = { roomType, roomId };
  let account: ChatAccount = { token: null, user: null, businessAdminToken: null };
  const viewers = new Set<Viewer>();
  const { tell, subscribe } = createListeners();
  const store = createStore<AttachmentData>(NOTHING_ATTACHED);

  const sender = createSender({
    services,
    keptAs,
    userId,
    room: () => room,
    fetcher: () => pageFetcher(services.messages, account),
    upload: (upload, request) => attachments.storeFile(upload, request),
    viewers,
    onChange: tell,
  });

  const files = createComposerFiles({ services, keptAs, store, place: { userId, roomType, roomId }, sender });
  subscribe(files.save);
  store.subscribe(files.save);

  const attachments = createAttachments({
    services,
    store,
    room: { roomType, roomId },
    userId,
    account: () => account,
    isShown: () => viewers.size > 0,
    sender,
    files,
  });
  let isResumed = false;

  return {
    sender,
    attachments,
    get attached() {
      return store.get();
    },

    /** The title and date of a room may change, and the account's token is renewed. */
    update(nextRoom: ChatRoomOptions, nextAccount: ChatAccount): void {
      room = nextRoom;
      account = nextAccount;
      if (isResumed || !account.token) return;
      isResumed = true;
      sender.lookUpUnanswered();
      void files.restore().then(() => attachments.resumeVideo());
    },

    /** Until the returned function is called, the screen hears of every change. */
    showIn(viewer: Viewer, onChange: () => void): () => void {
      viewers.add(viewer);
      const unsubscribe = [subscribe(onChange), store.subscribe(onChange)];
      onChange();
      return () => {
        viewers.delete(viewer);
        for (const stop of unsubscribe) stop();
        if (viewers.size === 0) sender.forgetStored();
      };
    },
  };
}

export const createDispatches = (services: ChatServices) =>
  keepEach<Dispatch>(services.kept, (keptAs, userId, roomType, roomId) =>
    createDispatch(services, { keptAs, userId, roomType, roomId }),
  );
