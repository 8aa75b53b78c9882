/*
 * Keeps the comments on messages in one array and tells the conversation about each change. The
 * handlers first look up the message or comment on behalf of the user, then change the array, then
 * send the new count and the event. The returned function adds a comment without those checks, so
 * its caller must pass an existing message and user.
 */
import type { MessageComment } from '../../../src/core/api/records/rooms';
import { Refusal, type Service } from '../../service';
import { messageFor, toggleReaction } from './talk';

/**
 * The time is in milliseconds and defaults to the service's clock, so a caller can date a comment
 * in the past.
 */
export type CommentOn = (messageId: number, userId: number, content: string, parentId?: number, at?: number) => MessageComment;

export function comments(service: Service): CommentOn {
  const { world } = service;
  const stored: MessageComment[] = [];

  // Comments store no conversation, so the message is found again to learn where the event must
  // go.
  function tell(messageId: number, event: string, payload: unknown): void {
    const message = world.messages.find(({ id }) => id === messageId)!;
    service.toConversation(message.room_type, message.room_id, event, payload);
  }

  // Counts afresh instead of adding or subtracting one, since a deletion can take several comments
  // at once. Of three comments, removing one that has a reply leaves 1.
  function count(messageId: number): void {
    const message = world.messages.find(({ id }) => id === messageId)!;
    message.comment_count = stored.filter((comment) => comment.message_id === messageId).length;
    tell(messageId, 'comment:count_update', { messageId, count: message.comment_count });
  }

  function commentFor(userId: number, commentId: unknown): MessageComment {
    const comment = stored.find(({ id }) => id === Number(commentId));
    if (!comment) throw new Refusal(404, 'Commentaire introuvable');
    // The result is not used; the call is here to throw when this user may not have the message.
    messageFor(world, userId, comment.message_id);
    return comment;
  }

  const write: CommentOn = (messageId, userId, content, parentId, at = service.now()) => {
    const { display_name, avatar_url = null } = world.users.get(userId)!;
    const comment: MessageComment = {
      id: world.nextId(),
      message_id: messageId,
      parent_comment_id: parentId ?? null,
      sender_id: userId,
      sender_name: display_name,
      sender_avatar_url: avatar_url,
      content,
      created_at: new Date(at).toISOString(),
      reactions: [],
    };
    // Stored before counting, so that the count includes it. Listeners therefore receive the new
    // count first and the comment second.
    stored.push(comment);
    count(messageId);
    tell(messageId, 'comment:new', { comment });
    return comment;
  };

  service.route('GET', '/messages/:id/comments', 'user', ({ params, userId }) => {
    const { id } = messageFor(world, userId, params.id);
    return { comments: stored.filter((comment) => comment.message_id === id) };
  });

  service.on('comment:create', ({ userId }, { messageId, content, parentCommentId }) => {
    const message = messageFor(world, userId, messageId);
    if (message.deleted_at) throw new Refusal(409, 'Ce message a été supprimé');
    if (typeof content !== 'string' || !content.trim()) throw new Refusal(400, 'Le commentaire est vide');
    const parent = parentCommentId === undefined ? undefined : commentFor(userId, parentCommentId);
    // Replies go one level deep: the parent must be on the same message and must not be a reply
    // itself. Deletion relies on this, as it removes direct replies and looks no further.
    if (parent && (parent.message_id !== message.id || parent.parent_comment_id)) {
      throw new Refusal(400, 'On ne peut pas répondre à ce commentaire');
    }
    write(message.id, userId, content.trim(), parent?.id);
  }, 'comment:error');

  service.on('comment:react', ({ userId }, { commentId, emoji }) => {
    const comment = commentFor(userId, commentId);
    // The handler stores the list that toggleReaction returns and sends that whole list, so
    // clients can replace theirs.
    comment.reactions = toggleReaction(comment.reactions ?? [], userId, emoji);
    tell(comment.message_id, 'comment:reaction_update', { commentId: comment.id, reactions: comment.reactions });
  }, 'comment:error');

  service.on('comment:delete', ({ userId }, { commentId }) => {
    const { id, sender_id, message_id } = commentFor(userId, commentId);
    // Being able to see a comment is not enough to delete it; its sender must be the one asking.
    if (sender_id !== userId) throw new Refusal(403, 'Ce commentaire n’est pas le tien');
    const rest = stored.filter((comment) => comment.id !== id && comment.parent_comment_id !== id);
    // The array is emptied and refilled in place, because the functions above all hold this same
    // constant.
    stored.splice(0, stored.length, ...rest);
    // Must follow the splice, or the removed comments would still be counted.
    count(message_id);
    tell(message_id, 'comment:deleted', { commentId: id, messageId: message_id });
  }, 'comment:error');

  return write;
}
