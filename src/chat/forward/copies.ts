import { messagesApi } from '@/core/api/messagesApi';
import type { ChatMessage, ConversationType } from '@/core/api/records/chat';
import type { ForwardTargets } from '@/core/api/records/rooms';
import { usersApi } from '@/core/api/usersApi';
import { attempts, isSameText } from '@/core/attempts';
import type { SignedInRoutes } from '@/core/navigation/routes';
import { messagesFrom } from '../records';

interface Place {
  roomType: ConversationType;
  roomId: number;
}

type Content = Pick<ChatMessage, 'content' | 'metadata'>;

/** Whether one message says what the other does; a contact and a place say it without words. */
function saysTheSame({ content, metadata }: Content, other: Content): boolean {
  const { contactUserId, latitude, longitude } = other.metadata ?? {};
  if (contactUserId !== undefined) return metadata?.contactUserId === contactUserId;
  if (latitude !== undefined) return metadata?.latitude === latitude && metadata.longitude === longitude;
  return isSameText(content, other.content);
}

const PAGE = 50;
/** Further on it would have arrived long after it was sent. */
const MOST_PAGES = 20;

/** What the user has said in a conversation, whichever way it went there: lately, or next after another message. */
export async function ownMessages(
  token: string,
  userId: number | undefined,
  { roomType, roomId }: Place,
  said: Content,
  after?: number,
): Promise<ChatMessage[]> {
  let last = after;
  for (let pages = 1; ; pages += 1) {
    const page = messagesFrom((await messagesApi.history(token, roomId, roomType, PAGE, { after: last })).messages);
    const found = page.filter((one) => one.sender_id === userId && !one.deleted_at && saysTheSame(one, said));
    if (found.length > 0 || last === undefined || page.length < PAGE || pages === MOST_PAGES) return found;
    last = page.at(-1)!.id;
  }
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
 * through: none gets a second copy, whatever is chosen at the next press on the same screen.
 */
export function copyOnce(userId: number | undefined, screen: string, copied: Copied, { roomIds, dmRoomIds }: ForwardTargets) {
  const places: Place[] = [
    ...roomIds.map((roomId): Place => ({ roomType: 'flight', roomId })),
    ...dmRoomIds.map((roomId): Place => ({ roomType: 'dm', roomId })),
  ];
  const copies = places.map((place) => ({
    place: `copies from ${screen}`,
    of: [place],
    async find(token: string, known?: readonly (number | string)[]) {
      // In a full hall the copy is soon far from the end.
      if (!known) return messagesFrom((await messagesApi.history(token, place.roomId, place.roomType, 1)).messages);
      const content = await contentOf(token, copied);
      return content ? ownMessages(token, userId, place, content, Number(known[0] ?? 0) || undefined) : [];
    },
  }));
  return async (token: string): Promise<number> => {
    const { send, end } = attempts.beginEach(userId, copies, (access, open) => {
      const idsOf = (type: ConversationType) =>
        open.flatMap((index) => (places[index]!.roomType === type ? places[index]!.roomId : []));
      return deliver(access, copied, { roomIds: idsOf('flight'), dmRoomIds: idsOf('dm') });
    });
    const { found, written = 0 } = await send(token);
    end();
    return found.filter(Boolean).length + written;
  };
}
