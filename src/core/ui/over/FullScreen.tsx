import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { Over } from './Over';

interface FullScreenProps {
  onClose: () => void;
  /** How dark the conversation behind becomes, in two hexadecimal digits. */
  shade?: string;
  /** For a picture, which takes no touches of its own. */
  closesOnTap?: boolean;
  children: ReactNode;
}

/** One medium and nothing else; drawn only while it is open. */
export function FullScreen({ onClose, shade = 'eb', closesOnTap = false, children }: FullScreenProps) {
  return (
    <Over onBack={onClose}>
      <View accessibilityViewIsModal style={[styles.page, { backgroundColor: `#000000${shade}` }]}>
        {closesOnTap ? <Pressable accessible={false} tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onClose} /> : null}
        {closesOnTap ? <View style={styles.untouched}>{children}</View> : children}
        <CloseButton onClose={onClose} />
      </View>
    </Over>
  );
}

function CloseButton({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation();
  const { top } = useSafeAreaInsets();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('common.close')}
      hitSlop={8}
      style={[styles.close, { top: top + spacing.sm }]}
      onPress={onClose}
    >
      <Text style={styles.cross}>✕</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  untouched: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  close: {
    position: 'absolute',
    end: spacing.sm,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cross: { color: '#FFFFFF', fontSize: 28 },
});
