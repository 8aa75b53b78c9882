import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

interface FoodSheetProps {
  visible: boolean;
  title: string;
  onClose: () => void;
  children: ReactNode;
}

/** All about one food, from the bottom; its name stays in view while the rest scrolls. */
export function FoodSheet({ visible, title, onClose, children }: FoodSheetProps) {
  const { t } = useTranslation();
  return (
    <BottomSheet visible={visible} onClose={onClose} scrollable={false}>
      <View style={styles.head}>
        <Text accessibilityRole="header" numberOfLines={3} style={styles.title}>
          {title}
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('common.close')}
          hitSlop={spacing.sm}
          onPress={onClose}
          style={styles.close}
        >
          <Text color="secondary">✕</Text>
        </Pressable>
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.shrink} contentContainerStyle={styles.content}>
        {children}
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing.sm, paddingBottom: spacing.sm },
  title: { flex: 1, minWidth: 0, fontSize: 20, fontWeight: '700' },
  close: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  shrink: { flexGrow: 0, flexShrink: 1 },
  content: { gap: spacing.sm, paddingBottom: spacing.lg },
});
