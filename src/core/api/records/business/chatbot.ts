/*
 * Declares the chatbot's settings as a runtime record and derives the static type from it, so the
 * two cannot drift apart.
 */
import { flag, orNull, record, text, type Of } from '../../shapes';

export type ChatbotConfig = Of<typeof ChatbotConfig>;
export const ChatbotConfig = record({
  is_enabled: flag,
  bot_name: text,
  /** "auto" or a language code. */
  language: text,
  custom_system_prompt: orNull(text),
});
