import i18n from '@/i18n';
import { brandVoiceOf, draftPrompt, isPromptActive, promptPreview } from './brandVoice';

test('a record without all its fields is completed, and only an explicit no switches the prompt off', () => {
  expect(brandVoiceOf(null)).toMatchObject({ default_tone: 'professional', default_language: 'fr', use_context_prompt: true });
  expect(brandVoiceOf({ use_context_prompt: false, sector: 'Luminaires ' })).toMatchObject({
    use_context_prompt: false,
    sector: 'Luminaires ',
  });
});

test.each([
  [{ user_role: 'artisan', work_context: 'Je travaille seul.' }, 'Je suis artisan. Je travaille seul.'],
  [
    { company_name: 'Lumen', sector: 'luminaires', target_audience: 'hôtels' },
    'Mon entreprise Lumen opère dans le secteur luminaires. Notre public cible est : hôtels.',
  ],
  [{ company_name: 'Lumen' }, 'Je travaille pour Lumen.'],
  [{ sector: 'luminaires', ai_context_prompt: 'un ancien texte' }, ''],
])('the context prompt is drafted from %j', async (fields, draft) => {
  await i18n.changeLanguage('fr');
  expect(draftPrompt(brandVoiceOf(fields), i18n.t)).toBe(draft);
});

test('the preview shows the context prompt while it counts', () => {
  const voice = brandVoiceOf({ company_name: 'Lumen', ai_context_prompt: ' Je suis artisan. ' });
  expect(promptPreview(voice)).toMatch(/^\[Contexte utilisateur\]\nJe suis artisan\.\n\nTu es .*\nEntreprise : Lumen\n\[Type/);
  for (const off of [{ ...voice, use_context_prompt: false }, { ...voice, ai_context_prompt: '  ' }]) {
    expect(isPromptActive(off)).toBe(false);
    expect(promptPreview(off)).toMatch(/^Tu es /);
  }
});
