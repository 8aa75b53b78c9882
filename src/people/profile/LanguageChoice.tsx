import type { AuthUser } from '@/core/api/records/account';
import { useAuth } from '@/core/auth/useAuth';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { showError } from '@/core/ui/over/showError';
import { Text } from '@/core/ui/Text';
import { LANGUAGES, useTranslation } from '@/i18n';
import { Section } from '@/core/ui/Section';
import { useSavedChoice } from './useSavedChoice';

const choices = LANGUAGES.map(({ code, label, flag }) => ({ key: code, label, icon: flag }));

export function LanguageChoice({ user }: { user: AuthUser }) {
  const { t } = useTranslation();
  const { setPreferredLanguage } = useAuth();
  const language = useSavedChoice(user.preferred_language, setPreferredLanguage, () =>
    showError(t('profile.errorLanguage')),
  );
  return (
    <Section title={t('profile.languageLabel')} hint={t('profile.languageHint')}>
      <ChoiceChips
        label={t('profile.languageLabel')}
        choices={choices}
        chosen={language.chosen || 'fr'}
        onChoose={language.choose}
        disabled={language.saving}
      />
      {user.preferred_language === 'ar' ? (
        <Text variant="caption" color="secondary">
          {t('common.arabicVoiceDialectNotice')}
        </Text>
      ) : null}
    </Section>
  );
}
