import { memo, useEffect, useState, type ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useTranslation } from '@/i18n';
import { MAX_COLUMN_WIDTH } from '@/platform/layout/columnWidth';
import { KeyboardAvoidingView } from '@/platform/layout/KeyboardAvoidingView';
import { animate, DragRoot, MovingView, useMotion } from '@/platform/motion/motion';
import type { DragEnd } from '@/platform/motion/motion.types';
import { Text } from '../Text';
import { Over } from './Over';

interface BottomSheetProps {
  visible: boolean;
  onClose: () => void;
  title?: string;
  /** Off for content that scrolls by itself, such as a long list. */
  scrollable?: boolean;
  children?: ReactNode;
}

export function BottomSheet({ visible, onClose, ...panel }: BottomSheetProps) {
  // Most sheets of a screen are never opened.
  const [wasOpened, setWasOpened] = useState(visible);
  if (visible && !wasOpened) setWasOpened(true);
  if (!visible && !wasOpened) return null;
  return (
    <Over visible={visible} onBack={onClose}>
      <SheetPanel visible={visible} onClose={onClose} {...panel} />
    </Over>
  );
}

const SLIDE_MS = 220;
const CLOSING_DRAG = 90;
const CLOSING_SPEED = 900;

const look = (y: number) => {
  'worklet';
  return { y };
};
const follow = (distance: number) => {
  'worklet';
  return Math.max(0, distance);
};

/** Keeps its last content while it fades away: the caller may have let go of it already. */
const SheetPanel = memo(function SheetPanel({ onClose, title, scrollable = true, children }: BottomSheetProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const offset = useMotion(height / 2);

  useEffect(() => {
    animate(offset, { to: 0, ms: SLIDE_MS });
  }, [offset]);

  function letGo({ distance, speed }: DragEnd): void {
    const closes = distance > CLOSING_DRAG || speed > CLOSING_SPEED;
    animate(offset, { to: closes ? height : 0, ms: SLIDE_MS });
    if (closes) onClose();
  }

  return (
    <DragRoot style={styles.fill}>
      <KeyboardAvoidingView behavior="padding" style={[styles.page, { paddingTop: top }]}>
        <MovingView
          accessibilityViewIsModal
          motion={offset}
          look={look}
          style={[styles.panel, { backgroundColor: colors.surface, maxHeight: height * 0.9 }]}
        >
          <MovingView motion={offset} drag={{ axis: 'y', follow, onEnd: letGo }} style={styles.handle}>
            <View style={[styles.grip, { backgroundColor: colors.border }]} />
            {title ? (
              <Text accessibilityRole="header" style={styles.title}>
                {title}
              </Text>
            ) : null}
          </MovingView>
          {scrollable ? (
            <ScrollView
              keyboardShouldPersistTaps="handled"
              style={styles.shrink}
              contentContainerStyle={[styles.content, { paddingBottom: spacing.md + bottom }]}
            >
              {children}
            </ScrollView>
          ) : (
            <View style={[styles.shrink, styles.content, { paddingBottom: bottom }]}>{children}</View>
          )}
        </MovingView>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('common.close')}
          style={styles.backdrop}
          onPress={onClose}
        />
      </KeyboardAvoidingView>
    </DragRoot>
  );
}, (_shown, next) => !next.visible);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { flex: 1, justifyContent: 'flex-end', alignItems: 'center' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: '#00000080' },
  panel: {
    zIndex: 1,
    width: '100%',
    maxWidth: MAX_COLUMN_WIDTH,
    // Gives way to the keyboard, and stays below the clock.
    flexShrink: 1,
    borderTopStartRadius: radius.lg,
    borderTopEndRadius: radius.lg,
    overflow: 'hidden',
  },
  handle: { alignItems: 'center', paddingTop: spacing.sm, paddingHorizontal: spacing.md, paddingBottom: spacing.sm },
  grip: { width: 40, height: 4, borderRadius: radius.pill },
  title: { fontSize: 18, fontWeight: '600', textAlign: 'center', marginTop: spacing.md },
  shrink: { flexGrow: 0, flexShrink: 1 },
  content: { paddingHorizontal: spacing.md, paddingTop: spacing.sm },
});
