import { ActivityIndicator, StyleSheet } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { RowText } from '@/core/ui/Text';
import { languageDefinition, useTranslation } from '@/i18n';
import { BareTouch } from '@/platform/layout/bare';
import { FooterAction } from './FooterAction';
import type { Translating } from './useMessageTranslation';

interface TranslationControlProps {
  translating: Translating;
  senderLanguage: string | null | undefined;
}

/** For a message that can be translated. */
export function TranslationControl({ translating, senderLanguage }: TranslationControlProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { mode, isLoading, hasFailed, translation, isShown, handleTranslate } = translating;
  if (isLoading) return <ActivityIndicator size={12} color={colors.textSecondary} />;
  if (hasFailed) return <FooterAction label={t('messageBubble.errorRetry')} color={colors.danger} onPress={handleTranslate} />;
  if (!translation) {
    if (mode === 'automatic') return null;
    return <FooterAction label={t('messageBubble.translate')} color={colors.primary} onPress={handleTranslate} />;
  }
  return (
    <>
      {mode === 'automatic' ? (
        <BareTouch
          style={[styles.flag, { backgroundColor: colors.surface, borderColor: colors.border }]}
          onPress={handleTranslate}
        >
          <RowText style={styles.flagSign}>{languageDefinition(senderLanguage).flag}</RowText>
        </BareTouch>
      ) : null}
      <FooterAction
        label={t(isShown ? 'messageBubble.viewOriginal' : 'messageBubble.viewTranslation')}
        color={colors.primary}
        onPress={handleTranslate}
      />
    </>
  );
}

const styles = StyleSheet.create({
  flag: { width: 18, height: 18, borderRadius: 9, borderWidth: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  flagSign: { fontSize: 11 },
});
