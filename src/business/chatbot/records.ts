import { flag, type Of, orNull, record, text } from '@/core/api/shapes';

export type ChatbotConfig = Of<typeof ChatbotConfig>;
export const ChatbotConfig = record({
  is_enabled: flag,
  bot_name: text,
  /** "auto" or a language code. */
  language: text,
  custom_system_prompt: orNull(text),
});
