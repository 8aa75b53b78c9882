export interface CopyBrief {
  content_type: string;
  brief: string;
  tone: string;
  language: string;
  length_pref: string;
}

export interface CopyGeneration extends CopyBrief {
  id: number | string;
  generated_text: string;
}

/** What every generation and every chatbot reply is told about the company. */
export interface AiBrandVoice {
  company_name: string;
  sector: string;
  description: string;
  default_tone: string;
  default_language: string;
  avoid_words: string;
  user_role: string;
  target_audience: string;
  products_services: string;
  work_context: string;
  ai_context_prompt: string;
  use_context_prompt: boolean;
}
