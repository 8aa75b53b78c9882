/*
 * Keeps chatbot settings for each company and replies for it in its client rooms. The test route
 * and the live listener build their text with the same function, so a test shows what clients
 * would get.
 */
import type { ChatbotConfig } from '../../../src/business/chatbot/records';
import { flagField, optional, trimmedField } from '../../fields';
import { inLanguage } from '../../language';
import type { Service } from '../../service';
import { talkOf } from '../chat/talk';
import { takeTime } from '../nutrition/records/thinking';
import { botReply } from './writing.seed';

const PATH = '/admin/mini-apps/chatbot';
const THINKING_MS = 1500;

/** Answers clients in a company's room while the company lets it. */
export function chatbot(service: Service): void {
  const { world } = service;
  // Keyed by the company's account id. A company that has saved nothing gets null settings and no
  // automatic replies.
  const configs = new Map<number, ChatbotConfig>();
  const reply = (config: ChatbotConfig | undefined, language: string | undefined) =>
    `${inLanguage(botReply, language)}\n— ${config?.bot_name || 'Assistant'}`;

  service.route('GET', `${PATH}/settings`, 'admin', ({ userId }) => ({ settings: configs.get(userId) ?? null }));
  service.route('PUT', `${PATH}/settings`, 'admin', ({ userId, body }) => {
    const settings = {
      is_enabled: flagField(body, 'is_enabled'),
      bot_name: optional(trimmedField, body, 'bot_name', 60) ?? '',
      language: trimmedField(body, 'language', 5),
      custom_system_prompt: optional(trimmedField, body, 'custom_system_prompt'),
    };
    configs.set(userId, settings);
    return { settings };
  });
  service.route('POST', `${PATH}/test`, 'admin', async ({ userId, body }) => {
    // Called only for its check; the reply does not depend on the message.
    trimmedField(body, 'message');
    await takeTime(service, THINKING_MS);
    return { reply: reply(configs.get(userId), trimmedField(body, 'language', 5)) };
  });

  const talk = talkOf(service);
  talk.onMessage(({ room_id, room_type, sender_id }) => {
    const room = room_type === 'flight' ? world.rooms.get(room_id) : undefined;
    const owner = room?.context_type === 'business' ? room.created_by : null;
    // Replies are posted as the owner, so leaving out the owner's messages also keeps the bot from
    // answering itself.
    const config = owner && owner !== sender_id ? configs.get(owner) : undefined;
    if (!owner || !config?.is_enabled) return;
    // With auto, the reply follows the language of the client who wrote.
    const language = config.language === 'auto' ? world.users.get(sender_id)?.preferred_language : config.language;
    // The settings were read when the message arrived, so saving new ones during the delay does
    // not alter this reply.
    service.later(THINKING_MS, () =>
      talk.post({ type: 'flight', id: room_id }, owner, { type: 'text', content: reply(config, language) }),
    );
  });
}
