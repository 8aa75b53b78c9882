import type { ChatbotConfig } from './records';

/** The settings as they stand in the form: without instructions of its own there is an empty text. */
export interface ChatbotForm extends ChatbotConfig {
  custom_system_prompt: string;
}

export const CHATBOT_REPLY_LANGUAGES = ['auto', 'fr', 'he', 'en', 'ar', 'ru', 'es'] as const;
export const CHATBOT_TEST_LANGUAGES = ['fr', 'he', 'en', 'ar'] as const;

export const chatbotFormOf = (stored: Partial<ChatbotConfig> | null | undefined): ChatbotForm => ({
  is_enabled: stored?.is_enabled ?? false,
  bot_name: stored?.bot_name || 'Assistant',
  language: stored?.language || 'auto',
  custom_system_prompt: stored?.custom_system_prompt || '',
});

export const chatbotConfigOf = (form: ChatbotForm): ChatbotConfig => ({
  ...form,
  custom_system_prompt: form.custom_system_prompt || null,
});
