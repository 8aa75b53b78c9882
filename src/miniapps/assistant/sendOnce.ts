import { ownMessagesSinceNow, saysTheSame } from '@/chat/forward/copies';
import { dmApi } from '@/core/api/dmApi';
import type { ZindoSendAnswer } from '@/core/api/records/miniapps';
import type { UserSearchResult } from '@/core/api/records/people';
import { zindoApi } from '@/core/api/zindoApi';
import { withTrace } from '@/core/hooks/traces';

/**
 * The assistant writes to somebody in the user's name, once: where its answer gets lost, the message is looked for in
 * their conversation, or the question whether they want one among those that wait for an answer.
 */
export function sendOnce(userId: number | undefined, { id, has_dm }: UserSearchResult, text: string) {
  const ownMessages = ownMessagesSinceNow(userId);
  const questions = async (token: string) =>
    (await dmApi.requests(token)).requests.filter((one) => one.sender_id === userId && one.recipient_id === id);
  let asked: number[] | undefined;

  async function find(token: string): Promise<ZindoSendAnswer | undefined> {
    const chat = (await dmApi.rooms(token)).rooms.find(({ other_user_id }) => other_user_id === id);
    if (!chat) return (await questions(token)).some((one) => asked?.includes(one.id) === false) ? { delivered: false } : undefined;
    const messages = await ownMessages(token, { roomType: 'dm', roomId: chat.id });
    const isThere = messages.some((message) => saysTheSame(message, { content: text, metadata: null }));
    return isThere ? { delivered: true, dmRoomId: chat.id } : undefined;
  }

  return withTrace(userId, { of: ['assistant', id, text], find }, async (token) => {
    if (!has_dm) asked = (await questions(token)).map((one) => one.id);
    return zindoApi.send(token, id, text);
  });
}
