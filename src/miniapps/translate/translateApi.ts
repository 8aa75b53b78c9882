import { json, request } from '@/core/api/request';
import { list, record, text } from '@/core/api/shapes';
import { LiveConversation, LiveConversationSummary, type TranslatedTurn } from './records';

export const translateApi = {
  live: (token: string, audioUrl: string, targetLanguage: string, sourceLanguage: string) =>
    request(
      '/translate/live',
      json('POST', { audioUrl, targetLanguage, sourceLanguage }),
      token,
      record({ transcript: text, translatedText: text }),
    ),
  /** The turns go oldest first. */
  saveConversation: (token: string, myLanguage: string, theirLanguage: string, entries: TranslatedTurn[]) =>
    request('/translate/conversations', json('POST', { myLanguage, theirLanguage, entries }), token),
  listConversations: (token: string) =>
    request('/translate/conversations', {}, token, record({ conversations: list(LiveConversationSummary) })),
  getConversation: (token: string, conversationId: number) =>
    request(`/translate/conversations/${conversationId}`, {}, token, record({ conversation: LiveConversation })),
};
