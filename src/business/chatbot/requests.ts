import { json, request } from '@/core/api/request';
import { maybe, partial, record, text } from '@/core/api/shapes';
import { ChatbotConfig } from './records';

const CHATBOT = '/admin/mini-apps/chatbot';

export const chatbot = {
  getChatbotSettings: (token: string) =>
    request(`${CHATBOT}/settings`, {}, token, record({ settings: maybe(partial(ChatbotConfig)) })),
  saveChatbotSettings: (token: string, settings: ChatbotConfig) =>
    request(`${CHATBOT}/settings`, json('PUT', settings), token),
  testChatbot: (token: string, test: { message: string; language: string }) =>
    request(`${CHATBOT}/test`, json('POST', test), token, record({ reply: text })),
};
