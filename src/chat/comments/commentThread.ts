import type { MessageComment } from '@/core/api/records/rooms';
import { fieldOf } from '@/core/api/request';
import { listOf, numberOf, textOf } from '@/core/api/unchecked';
import { SocketEvents } from '@/core/realtime/events';
import type { RealtimeSocket } from '@/core/realtime/socket';
import { createStore } from '@/core/store';
import { commentFrom, reactionsFrom } from '../records';
import { applyEvent, type CommentEvent } from './commentList';

interface CommentThreadSnapshot {
  comments: MessageComment[];
  isLoading: boolean;
  /** Why the last load failed; null when it did not. After a failure comments may be missing. */
  failure: unknown;
}

/** A comment that the service did not take is its writer's again. */
export type CommentOutcome = { isStored: true } | { isStored: false; refusal?: string };

interface Outgoing {
  parentId: number | undefined;
  /** The connection that it went out on. */
  connection: string | undefined;
  end: (outcome: CommentOutcome) => void;
}

interface ThreadOptions {
  messageId: number;
  getSocket: () => RealtimeSocket | null;
  load: (token: string, messageId: number) => Promise<{ comments: unknown[] }>;
  /** How long a comment may take to come back, in milliseconds. */
  patience?: number;
}

/** The comments under one message, kept current while somebody looks at them. */
export function createCommentThread({ messageId, getSocket, load, patience = 15_000 }: ThreadOptions) {
  const store = createStore<CommentThreadSnapshot>({ comments: [], isLoading: true, failure: null });
  let reader: { token: string; userId: number } | null = null;
  let lastLoad = 0;
  /** What happened since the running load began: its answer may be older. */
  let meanwhile: CommentEvent[] = [];
  let outgoing: Outgoing[] = [];
  let isOpen = false;
  let stopListening = () => {};

  function publish(change: Partial<CommentThreadSnapshot>): void {
    const known = new Set(store.get().comments.map(({ id }) => id));
    store.set(change);
    for (const comment of store.get().comments) if (!known.has(comment.id)) settle(comment);
  }

  /** An own comment that appears is the oldest one on its way to that place. */
  function settle({ sender_id, parent_comment_id }: MessageComment): void {
    if (sender_id !== reader?.userId) return;
    outgoing.find(({ parentId }) => (parentId ?? null) === (parent_comment_id ?? null))?.end({ isStored: true });
  }

  function happened(event: CommentEvent): void {
    meanwhile.push(event);
    const comments = applyEvent(store.get().comments, event);
    if (comments !== store.get().comments) publish({ comments });
  }

  async function reload(): Promise<void> {
    if (!reader) return;
    const own = ++lastLoad;
    const connection = getSocket()?.id;
    meanwhile = [];
    try {
      const comments = listOf((await load(reader.token, messageId)).comments, commentFrom);
      if (own !== lastLoad) return;
      if (!comments) throw new Error('The service sent no comments');
      publish({ comments: meanwhile.reduce(applyEvent, comments), isLoading: false, failure: null });
      // What a lost connection carried would be in the answer.
      for (const lost of outgoing.filter((one) => one.connection !== connection)) lost.end({ isStored: false });
    } catch (failure) {
      if (own === lastLoad) publish({ isLoading: false, failure });
    }
  }

  const onNew = (payload: unknown) => {
    const comment = commentFrom(fieldOf(payload, 'comment'));
    if (comment?.message_id === messageId) happened({ kind: 'new', comment });
  };
  const onDeleted = (payload: unknown) => {
    const commentId = numberOf(fieldOf(payload, 'commentId'));
    if (commentId && fieldOf(payload, 'messageId') === messageId) happened({ kind: 'deleted', commentId });
  };
  const onReactions = (payload: unknown) => {
    const commentId = numberOf(fieldOf(payload, 'commentId'));
    if (commentId) happened({ kind: 'reactions', commentId, reactions: reactionsFrom(fieldOf(payload, 'reactions')) ?? [] });
  };
  const onRefusal = (payload: unknown) =>
    outgoing[0]?.end({ isStored: false, refusal: textOf(fieldOf(payload, 'error')) });
  const onConnect = () => void reload();

  /** False without a connection: what is emitted then would go out at some later time. */
  function emit(event: string, payload: object): boolean {
    const socket = getSocket();
    if (!socket?.connected) return false;
    socket.emit(event, payload);
    return true;
  }

  return {
    subscribe: store.subscribe,
    getSnapshot: store.get,
    reload,

    /** Follows the thread for this reader until the returned function is called. */
    open(token: string, userId: number) {
      stopListening();
      reader = { token, userId };
      isOpen = true;
      const socket = getSocket();
      socket?.on(SocketEvents.CommentNew, onNew);
      socket?.on(SocketEvents.CommentDeleted, onDeleted);
      socket?.on(SocketEvents.CommentReactionUpdate, onReactions);
      socket?.on(SocketEvents.CommentError, onRefusal);
      socket?.on('connect', onConnect);
      void reload();
      stopListening = () => {
        stopListening = () => {};
        lastLoad += 1;
        socket?.off(SocketEvents.CommentNew, onNew);
        socket?.off(SocketEvents.CommentDeleted, onDeleted);
        socket?.off(SocketEvents.CommentReactionUpdate, onReactions);
        socket?.off(SocketEvents.CommentError, onRefusal);
        socket?.off('connect', onConnect);
      };
      return () => {
        isOpen = false;
        // Whoever leaves right after writing still learns what became of it.
        if (outgoing.length === 0) stopListening();
      };
    },

    isConnected: () => getSocket()?.connected === true,

    /** Ends when the comment stands in the list, or has not made it there. */
    write(content: string, parentId?: number): Promise<CommentOutcome> {
      const payload = { messageId, content, ...(parentId !== undefined && { parentCommentId: parentId }) };
      if (!emit(SocketEvents.CommentCreate, payload)) return Promise.resolve({ isStored: false });
      return new Promise((resolve) => {
        const end = (outcome: CommentOutcome) => {
          clearTimeout(timer);
          outgoing = outgoing.filter((other) => other !== own);
          if (!isOpen && outgoing.length === 0) stopListening();
          resolve(outcome);
        };
        const timer = setTimeout(() => end({ isStored: false }), patience);
        const own: Outgoing = { parentId, connection: getSocket()?.id, end };
        outgoing.push(own);
      });
    },

    react: (commentId: number, emoji: string) => emit(SocketEvents.CommentReact, { commentId, emoji }),
    remove: (commentId: number) => emit(SocketEvents.CommentDelete, { commentId }),
  };
}
