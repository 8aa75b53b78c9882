import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import type { TranslationState } from './callTranslation';

interface Props {
  translation: TranslationState;
  userId: number | undefined;
}

/** What the two have said so far, the user's own turns at the end side. */
export function TranslatedTurns({ translation: { turns, processing }, userId }: Props) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const list = useRef<ScrollView>(null);

  return (
    <ScrollView
      ref={list}
      nestedScrollEnabled
      onContentSizeChange={() => list.current?.scrollToEnd()}
      style={styles.list}
      contentContainerStyle={styles.turns}
    >
      {turns.map(({ speakerId, originalText, translatedText }, index) => (
        <View
          key={index}
          style={[styles.turn, speakerId === userId && styles.own, { backgroundColor: colors.surface, borderColor: colors.border }]}
        >
          <Text variant="caption" color="secondary">
            {originalText}
          </Text>
          <Text style={styles.translated}>{translatedText}</Text>
        </View>
      ))}
      {processing ? (
        <Text variant="caption" color="secondary" aria-live="polite">
          {t('call.translateProcessing')}
        </Text>
      ) : null}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { maxHeight: 220, flexGrow: 0, flexShrink: 1 },
  turns: { gap: spacing.sm },
  turn: { alignSelf: 'flex-start', maxWidth: '85%', padding: spacing.sm, borderWidth: 1, borderRadius: radius.md },
  own: { alignSelf: 'flex-end' },
  translated: { fontWeight: '700' },
});
