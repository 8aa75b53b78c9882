import { messagesApi } from '@/core/api/messagesApi';
import type { ChatMessage, ConversationType } from '@/core/api/records/chat';
import type { ForwardTargets } from '@/core/api/records/rooms';
import { usersApi } from '@/core/api/usersApi';
import { sinceNow, withTraceOfEach } from '@/core/hooks/traces';
import type { SignedInRoutes } from '@/core/navigation/routes';
import { messagesFrom } from '../records';

interface Place {
  roomType: ConversationType;
  roomId: number;
}

type Content = Pick<ChatMessage, 'content' | 'metadata'>;

/** Looks for what the user has written in a conversation from now on, whichever way it went there. */
export function ownMessagesSinceNow(userId: number | undefined, known?: readonly { id: number }[]) {
  const isNew = sinceNow(known);
  return async (token: string, { roomType, roomId }: Place): Promise<ChatMessage[]> => {
    const { messages } = await messagesApi.history(token, roomId, roomType);
    return messagesFrom(messages).filter(
      ({ id, sender_id, created_at, deleted_at }) => sender_id === userId && !deleted_at && isNew(id, created_at),
    );
  };
}

/** Whether one message says what the other does; a contact and a place say it without words. */
export function saysTheSame({ content, metadata }: Content, other: Content): boolean {
  const { contactUserId, latitude, longitude } = other.metadata ?? {};
  if (contactUserId !== undefined) return metadata?.contactUserId === contactUserId;
  if (latitude !== undefined) return metadata?.latitude === latitude && metadata.longitude === longitude;
  return (content ?? '').trim() === (other.content ?? '').trim();
}

/** What is copied, as far as it can be told. */
async function contentOf(token: string, { messageId, place, shareContact, shareText }: Copied): Promise<Content | undefined> {
  if (shareContact) return { content: null, metadata: { contactUserId: shareContact.userId } };
  if (shareText !== undefined) return { content: shareText, metadata: null };
  if (!place || messageId === undefined) return undefined;
  const { messages } = await messagesApi.history(token, place.roomId, place.roomType, 1, { before: messageId + 1 });
  return messagesFrom(messages).find(({ id }) => id === messageId);
}

export type Copied = SignedInRoutes['ForwardMessage'];

async function deliver(token: string, { messageId, shareContact, shareText }: Copied, to: ForwardTargets): Promise<number> {
  if (shareContact) return (await usersApi.shareContact(token, shareContact.userId, to)).shared;
  if (shareText !== undefined) return (await messagesApi.shareText(token, shareText, to)).sent;
  return (await messagesApi.forward(token, messageId!, to)).forwarded;
}

/**
 * Sends a copy to each of the conversations and answers how many have it. Where the answer gets lost, they are looked
 * through: none gets a second copy, whatever is chosen at the next attempt.
 */
export function copyOnce(userId: number | undefined, copied: Copied, to: ForwardTargets): (token: string) => Promise<number> {
  const { messageId, shareContact, shareText } = copied;
  const ownMessages = ownMessagesSinceNow(userId, messageId === undefined ? [] : [{ id: messageId }]);
  const places: Place[] = [
    ...to.roomIds.map((roomId): Place => ({ roomType: 'flight', roomId })),
    ...to.dmRoomIds.map((roomId): Place => ({ roomType: 'dm', roomId })),
  ];
  const idsOf = (all: readonly Place[], type: ConversationType) =>
    all.filter(({ roomType }) => roomType === type).map(({ roomId }) => roomId);
  return withTraceOfEach(
    userId,
    {
      of: ['copy', messageId, shareContact?.userId, shareText],
      async find(token, place) {
        const content = await contentOf(token, copied);
        return Boolean(content && (await ownMessages(token, place)).some((message) => saysTheSame(message, content)));
      },
    },
    places,
    (token, open) => deliver(token, copied, { roomIds: idsOf(open, 'flight'), dmRoomIds: idsOf(open, 'dm') }),
  );
}
