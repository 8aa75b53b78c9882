import type { nutritionApi } from '../../shared/nutritionApi';
import type { CoachChatFields, CoachChatMessage } from '../records';
import { attempts, isSameText } from '@/core/attempts';

/** Where what is typed is kept, until the service has it. */
export const COACH_DRAFT = 'coach chat';

type Api = Pick<typeof nutritionApi, 'getMessages' | 'sendMessage'>;

/** A message to the coaches that goes out once: the answer to it can take so long that the line gives up. */
export function askOnce(api: Api, account: number | undefined, message: CoachChatFields, isKept: boolean) {
  const { content } = message;
  const attempt = {
    place: COACH_DRAFT,
    of: isKept ? [content] : undefined,
    async find(token: string) {
      const { messages = [] } = await api.getMessages(token);
      return messages.filter((one) => one.sender_type === 'client' && isSameText(one.content, content));
    },
  };
  return attempts.begin<CoachChatMessage | undefined>(
    account,
    attempt,
    async (token) => (await api.sendMessage(token, message)).message,
  );
}
