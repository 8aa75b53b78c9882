import { useEffect, useState, useSyncExternalStore } from 'react';
import { messagesApi } from '@/core/api/messagesApi';
import { useAuth } from '@/core/auth/useAuth';
import { getSocket } from '@/core/realtime/socket';
import { createCommentThread } from './commentThread';

export function useCommentThread(messageId: number) {
  const { token, user } = useAuth();
  const userId = user?.id;
  const [thread] = useState(() => createCommentThread({ messageId, getSocket, load: messagesApi.comments }));
  const snapshot = useSyncExternalStore(thread.subscribe, thread.getSnapshot, thread.getSnapshot);

  useEffect(() => {
    if (token && userId) return thread.open(token, userId);
  }, [thread, token, userId]);

  return { ...snapshot, thread, userId };
}
