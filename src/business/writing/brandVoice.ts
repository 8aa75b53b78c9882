import type { AiBrandVoice } from './records';
import type { Translate } from '@/i18n';

/** The whole record, with what a new or an incomplete one lacks. */
export const brandVoiceOf = (stored: Partial<AiBrandVoice> | null | undefined): AiBrandVoice => ({
  company_name: stored?.company_name || '',
  sector: stored?.sector || '',
  description: stored?.description || '',
  default_tone: stored?.default_tone || 'professional',
  default_language: stored?.default_language || 'fr',
  avoid_words: stored?.avoid_words || '',
  user_role: stored?.user_role || '',
  target_audience: stored?.target_audience || '',
  products_services: stored?.products_services || '',
  work_context: stored?.work_context || '',
  ai_context_prompt: stored?.ai_context_prompt || '',
  use_context_prompt: stored?.use_context_prompt !== false,
});

export const isPromptActive = ({ use_context_prompt, ai_context_prompt }: AiBrandVoice): boolean =>
  use_context_prompt && ai_context_prompt.trim() !== '';

/** A first wording of the context prompt from the other fields; empty when they are. */
export function draftPrompt(voice: AiBrandVoice, t: Translate): string {
  const { user_role, company_name, sector, products_services, target_audience, work_context } = voice;
  const company =
    company_name &&
    (sector
      ? t('aiSettings.promptDraftCompanySector', { company: company_name, sector })
      : t('aiSettings.promptDraftCompany', { company: company_name }));
  return [
    user_role && t('aiSettings.promptDraftRole', { role: user_role }),
    company,
    products_services && t('aiSettings.promptDraftProducts', { products: products_services }),
    target_audience && t('aiSettings.promptDraftAudience', { audience: target_audience }),
    work_context,
  ]
    .filter(Boolean)
    .join(' ')
    .trim();
}

/** What the service puts before each generation, as far as the phone knows it. */
export function promptPreview(voice: AiBrandVoice): string {
  const { ai_context_prompt, company_name, sector } = voice;
  return [
    ...(isPromptActive(voice) ? ['[Contexte utilisateur]', ai_context_prompt.trim(), ''] : []),
    'Tu es un rédacteur professionnel...',
    ...(company_name ? [`Entreprise : ${company_name}`] : []),
    ...(sector ? [`Secteur : ${sector}`] : []),
    '[Type, ton, langue, longueur selon le choix]',
  ].join('\n');
}
