import i18n from '@/i18n';
import { SocketEvents } from '@/core/realtime/events';
import type { Store } from '@/core/store';
import type { ChatData, ChatRoomState } from './chatRoomState';
import type { ChatServices } from './services';

interface OperationOptions {
  services: Pick<ChatServices, 'getSocket' | 'messages' | 'showDialog'>;
  store: Store<ChatData>;
  token: () => string | null;
}

/** What the user does to messages that stand already; each change shows when the service's event comes back. */
export function createOperations({ services, store, token }: OperationOptions) {
  const { getSocket, messages, showDialog } = services;
  return {
    setSelectedMessage: (selectedMessage) => store.set({ selectedMessage }),
    handleReact: (messageId, emoji) => void getSocket()?.emit(SocketEvents.MessageReact, { messageId, emoji }),
    handleSignalHelp: (messageId) => void getSocket()?.emit(SocketEvents.SignalHelp, { messageId }),
    handleSignalResolve: (messageId, helperUserIds) =>
      void getSocket()?.emit(SocketEvents.SignalResolve, { messageId, helperUserIds }),
    handleDelete() {
      const { selectedMessage } = store.get();
      if (selectedMessage) getSocket()?.emit(SocketEvents.MessageDelete, { messageId: selectedMessage.id });
    },
    async handleReport(reason) {
      const { selectedMessage } = store.get();
      const session = token();
      if (!selectedMessage || !session) return;
      try {
        await messages.report(session, selectedMessage.id, reason);
        void showDialog({ title: i18n.t('chatRoom.reportSentTitle'), message: i18n.t('chatRoom.reportSentBody') });
      } catch {
        void showDialog({ title: i18n.t('common.error'), message: i18n.t('chatRoom.errorReport') });
      }
    },
  } satisfies Partial<ChatRoomState>;
}
