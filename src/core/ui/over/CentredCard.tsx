import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useTranslation } from '@/i18n';
import { KeyboardAvoidingView } from '@/platform/layout/KeyboardAvoidingView';
import { Text } from '../Text';
import { Over } from './Over';

interface CentredCardProps {
  visible: boolean;
  title: string;
  /** A press beside the card, and the phone's own way back. */
  onClose: () => void;
  /** Above the title: a picture, for instance. */
  head?: ReactNode;
  children: ReactNode;
}

/** A small form over the darkened page; `showDialog` asks what needs no fields. */
export function CentredCard({ visible, title, onClose, head, children }: CentredCardProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { height } = useWindowDimensions();
  return (
    <Over visible={visible} onBack={onClose}>
      <KeyboardAvoidingView behavior="padding" style={styles.page}>
        <View
          accessibilityViewIsModal
          style={[styles.card, { backgroundColor: colors.surface, maxHeight: height * 0.9 }]}
        >
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
            {head}
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
            {children}
          </ScrollView>
        </View>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('common.close')}
          style={styles.backdrop}
          onPress={onClose}
        />
      </KeyboardAvoidingView>
    </Over>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: spacing.lg },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: '#00000080' },
  card: { zIndex: 1, width: '100%', maxWidth: 380, flexShrink: 1, borderRadius: radius.lg, overflow: 'hidden' },
  content: { padding: spacing.lg, gap: spacing.md },
  title: { fontSize: 18, fontWeight: '600', textAlign: 'center' },
});
