import type { LiveConversation, LiveConversationSummary, TranslatedTurn } from './records/miniapps';
import { json, request } from './request';

export const translateApi = {
  live: (token: string, audioUrl: string, targetLanguage: string, sourceLanguage: string) =>
    request<{ transcript: string; translatedText: string }>(
      '/translate/live',
      json('POST', { audioUrl, targetLanguage, sourceLanguage }),
      token,
    ),
  /** The turns go oldest first. */
  saveConversation: (token: string, myLanguage: string, theirLanguage: string, entries: TranslatedTurn[]) =>
    request('/translate/conversations', json('POST', { myLanguage, theirLanguage, entries }), token),
  listConversations: (token: string) =>
    request<{ conversations: LiveConversationSummary[] }>('/translate/conversations', {}, token),
  getConversation: (token: string, conversationId: number) =>
    request<{ conversation: LiveConversation }>(`/translate/conversations/${conversationId}`, {}, token),
};
