import type { MessageReaction } from '@/core/api/records/chat';
import type { MessageComment } from '@/core/api/records/rooms';

export type CommentEvent =
  | { kind: 'new'; comment: MessageComment }
  | { kind: 'deleted'; commentId: number }
  | { kind: 'reactions'; commentId: number; reactions: MessageReaction[] };

/** Events may come again or come late: each leaves the list right however often it is applied. */
export function applyEvent(comments: MessageComment[], event: CommentEvent): MessageComment[] {
  switch (event.kind) {
    case 'new':
      return comments.some(({ id }) => id === event.comment.id) ? comments : [...comments, event.comment];
    case 'deleted':
      return comments.filter(({ id, parent_comment_id }) => id !== event.commentId && parent_comment_id !== event.commentId);
    case 'reactions':
      return comments.map((comment) =>
        comment.id === event.commentId ? { ...comment, reactions: event.reactions } : comment,
      );
  }
}

/** Each comment on the message with its replies after it; a reply to nothing is not shown. */
export function inThreads(comments: MessageComment[]): MessageComment[] {
  const replies = new Map<number, MessageComment[]>();
  const first: MessageComment[] = [];
  for (const comment of comments) {
    const parentId = comment.parent_comment_id;
    if (!parentId) first.push(comment);
    else replies.set(parentId, [...(replies.get(parentId) ?? []), comment]);
  }
  return first.flatMap((comment) => [comment, ...(replies.get(comment.id) ?? [])]);
}
