import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { MAX_COLUMN_WIDTH } from '@/platform/layout/columnWidth';
import { Over } from './Over';

interface PageSheetProps {
  title?: string;
  detail?: string;
  /** The cross in the corner. */
  onClose: () => void;
  /** The phone's back button; it does nothing when not given. */
  onBack?: () => void;
  /** The cross at the start and the title in the middle, as cameras have it. */
  centred?: boolean;
  children: ReactNode;
}

/** A whole page that slides in over the screen. */
export function PageSheet({ title, detail, onClose, onBack, centred = false, children }: PageSheetProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <Over isPage onBack={() => onBack?.()}>
      <View
        accessibilityViewIsModal
        style={[styles.page, { backgroundColor: colors.background, paddingTop: top, paddingBottom: bottom }]}
      >
        <View style={[styles.header, centred && styles.centredHeader]}>
          {centred ? <View style={styles.close} /> : null}
          <View style={styles.titles}>
            {title ? (
              <Text variant="h3" style={centred && styles.centredTitle}>
                {title}
              </Text>
            ) : null}
            {detail ? (
              <Text variant="caption" color="secondary">
                {detail}
              </Text>
            ) : null}
          </View>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={t('common.close')}
            hitSlop={8}
            onPress={onClose}
            style={styles.close}
          >
            <Text color="secondary" style={styles.cross}>
              ✕
            </Text>
          </Pressable>
        </View>
        {children}
      </View>
    </Over>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', maxWidth: MAX_COLUMN_WIDTH, alignSelf: 'center', overflow: 'hidden' },
  header: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingStart: spacing.lg, paddingEnd: spacing.sm },
  // The cross is the last to be read out, wherever it stands.
  centredHeader: { flexDirection: 'row-reverse', paddingStart: spacing.sm },
  centredTitle: { fontSize: 17, textAlign: 'center' },
  titles: { flex: 1, minWidth: 0, minHeight: 64, justifyContent: 'center', paddingVertical: spacing.sm },
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  cross: { fontSize: 20 },
});
