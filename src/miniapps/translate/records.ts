import { count, id, list, maybe, type Of, record, text, word } from '@/core/api/shapes';

/** One turn of a conversation between two people beside one phone. */
export type TranslatedTurn = Of<typeof TranslatedTurn>;
export const TranslatedTurn = record({
  speaker: word<'me' | 'them'>(),
  originalText: text,
  translatedText: text,
  targetLanguage: text,
});

export type LiveConversationSummary = Of<typeof LiveConversationSummary>;
export const LiveConversationSummary = record({
  id,
  my_language: text,
  their_language: text,
  created_at: text,
  preview: maybe(text),
  entry_count: count,
});

export type LiveConversation = Of<typeof LiveConversation>;
export const LiveConversation = record({
  created_at: text,
  entries: list(TranslatedTurn),
});
