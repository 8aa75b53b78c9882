import type { MessageComment } from '@/core/api/records/rooms';
import { fieldOf } from '@/core/api/request';
import { CLOCK_TOLERANCE_MS, serviceNow } from '@/core/api/serviceClock';
import { numberOf, textOf } from '@/core/api/unchecked';
import { SocketEvents } from '@/core/realtime/events';
import type { RealtimeSocket } from '@/core/realtime/socket';
import { createStore } from '@/core/store';
import { commentFrom, commentsFrom, reactionsFrom } from '../records';
import { applyEvent, type CommentEvent } from './commentList';
import type { SentComment, SentComments } from './sentComments';

interface CommentThreadSnapshot {
  comments: MessageComment[];
  isLoading: boolean;
  /** Why the last load failed; null when it did not. After a failure comments may be missing. */
  failure: unknown;
  /** What the reader has written and nobody can tell yet whether it has arrived. */
  unanswered: string[];
}

/** A comment that the service did not take is its writer's again. */
export type CommentOutcome = { isStored: true } | { isStored: false; refusal?: string };

interface Outgoing extends SentComment {
  /** The connection that it went out on. */
  connection: string | undefined;
  /** It should have come back by now. */
  isLate: boolean;
  end: (outcome: CommentOutcome) => void;
}

interface ThreadOptions {
  messageId: number;
  getSocket: () => RealtimeSocket | null;
  load: (token: string, messageId: number) => Promise<{ comments: unknown[] }>;
  /** How long a comment may take to come back, in milliseconds. */
  patience?: number;
  /** Remembers what is on its way, also after the app has ended. */
  sentBy?: (userId: number) => SentComments;
  /** Takes a comment of an earlier run that has not arrived. */
  giveBack?: (userId: number, content: string, answering: MessageComment | null) => void;
}

/** Whether the service's comment may be this one. */
const canBe = ({ parentId, after, at }: SentComment, { id, parent_comment_id, created_at }: MessageComment, isLive: boolean) =>
  (parentId ?? null) === (parent_comment_id ?? null) &&
  id > after &&
  (isLive || at === null || Date.parse(created_at) >= at - CLOCK_TOLERANCE_MS);

/** The comments under one message, kept current while somebody looks at them. */
export function createCommentThread({ messageId, getSocket, load, patience = 15_000, sentBy, giveBack }: ThreadOptions) {
  const store = createStore<CommentThreadSnapshot>({ comments: [], isLoading: true, failure: null, unanswered: [] });
  let reader: { token: string; userId: number } | null = null;
  let lastLoad = 0;
  /** What happened since the running load began: its answer may be older. */
  let meanwhile: CommentEvent[] = [];
  let outgoing: Outgoing[] = [];
  let isOpen = false;
  let stopListening = () => {};

  function show(comments: MessageComment[], isLive: boolean): void {
    const known = new Set(store.get().comments.map(({ id }) => id));
    store.set({ comments });
    for (const comment of comments) if (!known.has(comment.id)) settle(comment, isLive);
  }

  /**
   * An own comment that appears is the one on its way with these words. A live one may also be what the service has made
   * of the oldest; a list holds what was written on another phone, too.
   */
  function settle(comment: MessageComment, isLive: boolean): void {
    if (comment.sender_id !== reader?.userId) return;
    const possible = outgoing.filter((one) => canBe(one, comment, isLive));
    const same = possible.find(({ content }) => content === comment.content);
    (same ?? (isLive ? possible[0] : undefined))?.end({ isStored: true });
  }

  const tellUnanswered = () =>
    store.set({ unanswered: outgoing.flatMap(({ isLate, content }) => (isLate ? content : [])) });

  function happened(event: CommentEvent): void {
    meanwhile.push(event);
    const comments = applyEvent(store.get().comments, event);
    if (comments !== store.get().comments) show(comments, true);
  }

  /** Ends when the comment stands in the list, or certainly doesn't: while the line is broken nobody knows. */
  function follow(comment: SentComment, sent: SentComments | undefined, connection?: string): Promise<CommentOutcome> {
    return new Promise((resolve) => {
      const own: Outgoing = { ...comment, connection, isLate: connection === undefined, end };
      let timer = setTimeout(ask, patience);
      function ask(): void {
        own.isLate = true;
        tellUnanswered();
        timer = setTimeout(ask, patience);
        void reload();
      }
      function end(outcome: CommentOutcome): void {
        clearTimeout(timer);
        outgoing = outgoing.filter((other) => other !== own);
        sent?.remove(comment);
        if (own.isLate) tellUnanswered();
        if (!isOpen && outgoing.length === 0) stopListening();
        resolve(outcome);
      }
      outgoing.push(own);
      if (own.isLate) tellUnanswered();
    });
  }

  async function reload(): Promise<void> {
    if (!reader) return;
    const own = ++lastLoad;
    const connection = getSocket()?.id;
    // What a lost connection carried would be in the answer, and what should have come back long ago.
    const isDue = outgoing.filter((one) => one.isLate || one.connection !== connection);
    meanwhile = [];
    try {
      const comments = commentsFrom((await load(reader.token, messageId)).comments);
      if (own !== lastLoad) return;
      if (!comments) throw new Error('The service sent no comments');
      show(meanwhile.reduce(applyEvent, comments), false);
      store.set({ isLoading: false, failure: null });
      for (const lost of isDue) if (outgoing.includes(lost)) lost.end({ isStored: false });
    } catch (failure) {
      if (own === lastLoad) store.set({ isLoading: false, failure });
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
    outgoing.find(({ isLate }) => !isLate)?.end({ isStored: false, refusal: textOf(fieldOf(payload, 'error')) });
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
      const sent = sentBy?.(userId);
      for (const comment of sent?.takeLeft() ?? []) {
        void follow(comment, sent).then(({ isStored }) => {
          const parent = store.get().comments.find(({ id }) => id === comment.parentId);
          if (!isStored) giveBack?.(userId, comment.content, parent ?? null);
        });
      }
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
      const socket = getSocket();
      if (!socket?.connected) return Promise.resolve({ isStored: false });
      const { comments, isLoading, failure } = store.get();
      const after = Math.max(0, ...comments.map(({ id }) => id));
      const comment: SentComment = { content, parentId, after, at: isLoading || failure !== null ? serviceNow() : null };
      const sent = reader ? sentBy?.(reader.userId) : undefined;
      sent?.add(comment);
      // By then the field is empty: a new start must not find the text in both places.
      queueMicrotask(() => {
        sent?.flush();
        socket.emit(SocketEvents.CommentCreate, { messageId, content, ...(parentId !== undefined && { parentCommentId: parentId }) });
      });
      return follow(comment, sent, socket.id);
    },

    react: (commentId: number, emoji: string) => emit(SocketEvents.CommentReact, { commentId, emoji }),
    remove: (commentId: number) => emit(SocketEvents.CommentDelete, { commentId }),
  };
}
