/*
 * Shows a choice in heavier type beside a link that calls `onChange`; what happens to the old
 * choice is up to the caller.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';

interface ChosenLineProps {
  lines?: number;
  onChange: () => void;
  children: ReactNode;
}

/** What was chosen, and the way to choose again. */
export function ChosenLine({ lines = 2, onChange, children }: ChosenLineProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.row}>
      <Text numberOfLines={lines} style={styles.text}>
        {children}
      </Text>
      <TextLink onPress={onChange}>{t('transit.change')}</TextLink>
    </View>
  );
}

/**
 * The text takes the width that the link leaves, so a long choice wraps or is cut instead of
 * pushing the link out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  text: { flex: 1, fontWeight: '600' },
});
