import { useEffect, useState, useSyncExternalStore } from 'react';
import { messagesApi } from '@/core/api/messagesApi';
import { useAuth } from '@/core/auth/useAuth';
import { getSocket } from '@/core/realtime/socket';
import { draftOf, giveBack } from '../drafts';
import { createCommentThread } from './commentThread';
import { sentCommentsOf } from './sentComments';

export function useCommentThread(messageId: number) {
  const { token, user } = useAuth();
  const userId = user?.id;
  const [thread] = useState(() =>
    createCommentThread({
      messageId,
      getSocket,
      load: messagesApi.comments,
      sentBy: (writer) => sentCommentsOf(writer, 'comments', messageId),
      giveBack(writer, content, answering) {
        const draft = draftOf(writer, 'comments', messageId);
        giveBack(draft, content);
        draft.set({ answering: draft.get().answering ?? answering });
      },
    }),
  );
  const snapshot = useSyncExternalStore(thread.subscribe, thread.getSnapshot, thread.getSnapshot);

  useEffect(() => {
    if (token && userId) return thread.open(token, userId);
  }, [thread, token, userId]);

  return { ...snapshot, thread, userId };
}
