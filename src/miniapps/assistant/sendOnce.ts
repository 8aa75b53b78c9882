import { ownMessages } from '@/chat/forward/copies';
import { dmApi } from '@/core/api/dmApi';
import type { ZindoSendAnswer } from './records';
import { zindoApi } from './zindoApi';
import { attempts } from '@/core/attempts';

/**
 * The assistant writes to somebody in the user's name: what this returns does so once, however often it is called.
 * Where the answer gets lost, the message is looked for in their conversation, or the question whether they want one
 * among those that wait for an answer.
 */
export function sendOnce(userId: number | undefined, recipientId: number, text: string) {
  async function find(token: string): Promise<(ZindoSendAnswer & { id: string })[]> {
    const chat = (await dmApi.rooms(token)).rooms.find(({ other_user_id }) => other_user_id === recipientId);
    if (chat) {
      const messages = await ownMessages(token, userId, { roomType: 'dm', roomId: chat.id }, { content: text, metadata: null });
      return messages.map(({ id }) => ({ id: `message ${id}`, delivered: true, dmRoomId: chat.id }));
    }
    const { requests } = await dmApi.requests(token);
    const own = requests.filter(({ sender_id, recipient_id }) => sender_id === userId && recipient_id === recipientId);
    return own.map(({ id }) => ({ id: `request ${id}`, delivered: false }));
  }
  const { send, end } = attempts.begin(userId, { place: `assistant to ${recipientId}`, find }, (token) =>
    zindoApi.send(token, recipientId, text),
  );
  return async (token: string): Promise<ZindoSendAnswer> => {
    const answer = await send(token);
    end();
    return answer;
  };
}
