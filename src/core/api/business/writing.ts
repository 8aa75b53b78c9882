import type { AiBrandVoice, ChatbotConfig, CopyBrief, CopyGeneration } from '../records/writing';
import { json, request } from '../request';

const COPYWRITER = '/admin/mini-apps/copywriter';
const BRAND_VOICE = '/admin/ai-settings/brand-voice';
const CHATBOT = '/admin/mini-apps/chatbot';

export const writing = {
  generateCopy: (token: string, brief: CopyBrief) =>
    request<{ generation: CopyGeneration }>(`${COPYWRITER}/generate`, json('POST', brief), token),
  getCopywriterHistory: (token: string) =>
    request<{ generations?: CopyGeneration[] }>(`${COPYWRITER}/history`, {}, token),
  getAiBrandVoice: (token: string) => request<{ settings?: Partial<AiBrandVoice> | null }>(BRAND_VOICE, {}, token),
  saveAiBrandVoice: (token: string, settings: AiBrandVoice) => request(BRAND_VOICE, json('PUT', settings), token),
  getChatbotSettings: (token: string) =>
    request<{ settings?: Partial<ChatbotConfig> | null }>(`${CHATBOT}/settings`, {}, token),
  saveChatbotSettings: (token: string, settings: ChatbotConfig) =>
    request(`${CHATBOT}/settings`, json('PUT', settings), token),
  testChatbot: (token: string, test: { message: string; language: string }) =>
    request<{ reply: string }>(`${CHATBOT}/test`, json('POST', test), token),
};
