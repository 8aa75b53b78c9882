/*
 * Reads, saves and tries out the chatbot's settings.
 */
import type { ChatbotConfig } from '../records/business/chatbot';
import { json, request } from '../request';

const CHATBOT = '/admin/mini-apps/chatbot';

export const chatbot = {
  // Settings may be missing, null or partial, whereas saving takes a complete `ChatbotConfig`; the
  // caller has to fill the gaps in between.
  getChatbotSettings: (token: string) =>
    request<{ settings?: Partial<ChatbotConfig> | null }>(`${CHATBOT}/settings`, {}, token),
  saveChatbotSettings: (token: string, settings: ChatbotConfig) =>
    request(`${CHATBOT}/settings`, json('PUT', settings), token),
  testChatbot: (token: string, test: { message: string; language: string }) =>
    request<{ reply: string }>(`${CHATBOT}/test`, json('POST', test), token),
};
