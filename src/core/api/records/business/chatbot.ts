export interface ChatbotConfig {
  is_enabled: boolean;
  bot_name: string;
  /** "auto" or a language code. */
  language: string;
  custom_system_prompt: string | null;
}
