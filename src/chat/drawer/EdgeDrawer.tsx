import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, type ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useColumnWidth } from '@/core/ui/AppColumn';
import { onLeaveLayers } from '@/core/ui/over/layers';
import { Text } from '@/core/ui/Text';
import { languageDefinition, useTranslation } from '@/i18n';
import { onBackPress } from '@/platform/layout/backPress';
import { animate, MovingView, useMotion } from '@/platform/motion/motion';
import type { DragEnd } from '@/platform/motion/motion.types';
import { panelAsksToClose, tabAsksToToggle, type DrawerDrag } from './drawerDrag';

interface EdgeDrawerProps {
  visible: boolean;
  onOpen: () => void;
  onClose: () => void;
  /** The panel's share of the screen's width. */
  widthRatio?: number;
  /** How high the controls at the foot of the screen are, which the lower tab leaves free. */
  footHeight?: number;
  children?: ReactNode;
}

const SLIDE_MS = 220;
const SCROLLING_MOVE = 8;

/** A panel at the edge where reading starts, which two tabs pull in over the screen. */
export function EdgeDrawer({ visible, onOpen, onClose, widthRatio = 0.25, footHeight = 0, children }: EdgeDrawerProps) {
  const { colors } = useTheme();
  const { t, language } = useTranslation();
  const width = Math.round(useColumnWidth() * widthRatio);
  // The side is the language's. Until the phone's next start the layout may still run the other way.
  const rightToLeft = languageDefinition(language).isRTL === true;
  const isLayoutMirrored = useRightToLeft() !== rightToLeft;
  const opening = rightToLeft ? -1 : 1;

  /** How far the panel is drawn in. */
  const shown = useMotion(visible ? width : 0);
  useEffect(() => {
    animate(shown, { to: visible ? width : 0, ms: SLIDE_MS });
  }, [visible, width, shown]);

  const close = useEffectEvent(() => onClose());
  const isInFront = useIsFocused() && visible;
  useEffect(() => {
    if (!isInFront) return;
    const stops = [onBackPress, onLeaveLayers].map((listen) => listen(() => close()));
    return () => stops.forEach((stop) => stop());
  }, [isInFront]);

  const toggle = visible ? onClose : onOpen;
  const { height } = useWindowDimensions();
  const places = { upper: styles.upper, lower: { bottom: Math.max(height * LOWER_TAB, footHeight + spacing.sm) } };
  const follow = (distance: number) => {
    'worklet';
    return Math.min(width, Math.max(0, (visible ? width : 0) + distance * opening));
  };
  const letGo =
    (asksToToggle: (drag: DrawerDrag, wholeMovement: number) => boolean) =>
    ({ distance, speed, wholeMovement }: DragEnd) => {
      const toggles = asksToToggle({ distance: distance * opening, speed: speed * opening }, wholeMovement);
      animate(shown, { to: visible === toggles ? 0 : width, ms: SLIDE_MS });
      if (toggles) toggle();
    };
  const letTabGo = letGo((drag, wholeMovement) => tabAsksToToggle(visible, drag, wholeMovement));

  return (
    <View style={styles.layer}>
      {visible ? (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('common.close')}
          style={StyleSheet.absoluteFill}
          onPress={onClose}
        />
      ) : null}
      <MovingView
        motion={shown}
        look={(value) => {
          'worklet';
          return { x: (value - width) * opening };
        }}
        style={[styles.panel, isLayoutMirrored ? styles.atEnd : styles.atStart, { width }]}
      >
        {(['upper', 'lower'] as const).map((place) => (
          <MovingView
            key={place}
            motion={shown}
            drag={{ axis: 'x', startsAfter: 1, follow, onEnd: letTabGo }}
            style={[styles.tab, places[place], isLayoutMirrored ? styles.outsideStart : styles.outsideEnd]}
          >
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={t('sideMenu.generalSection')}
              aria-expanded={visible}
              onPress={toggle}
              style={styles.touch}
            >
              <Text style={styles.arrow}>{visible === rightToLeft ? '›' : '‹'}</Text>
            </Pressable>
          </MovingView>
        ))}
        <MovingView
          motion={shown}
          // A closed panel keeps no card within reach of the keyboard.
          look={(value) => {
            'worklet';
            return { isGone: value <= 0 };
          }}
          drag={{
            axis: 'x',
            isEnabled: visible,
            startsAfter: SCROLLING_MOVE,
            leavesScrolling: true,
            follow,
            onEnd: letGo(panelAsksToClose),
          }}
          style={[
            styles.content,
            isLayoutMirrored ? styles.lineAtStart : styles.lineAtEnd,
            { backgroundColor: colors.background, borderColor: colors.border },
          ]}
        >
          <ScrollView
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.cards}
            showsVerticalScrollIndicator={false}
          >
            {children}
          </ScrollView>
        </MovingView>
      </MovingView>
    </View>
  );
}

const LOWER_TAB = 0.14;
const TAB_WIDTH = 28;
const TAB_OUTSIDE = 22;
const TAB_ROUNDING = 22;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000, overflow: 'hidden', pointerEvents: 'box-none' },
  panel: { position: 'absolute', top: 0, bottom: 0, pointerEvents: 'box-none' },
  atStart: { start: 0 },
  atEnd: { end: 0 },
  content: { flex: 1, boxShadow: '0 0 16px #00000026' },
  lineAtStart: { borderStartWidth: 1 },
  lineAtEnd: { borderEndWidth: 1 },
  cards: { padding: spacing.sm, paddingTop: spacing.lg },
  tab: {
    position: 'absolute',
    zIndex: 1,
    width: TAB_WIDTH,
    height: 44,
    backgroundColor: '#00000066',
  },
  touch: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  upper: { top: '22%' },
  outsideEnd: { end: -TAB_OUTSIDE, borderTopEndRadius: TAB_ROUNDING, borderBottomEndRadius: TAB_ROUNDING },
  outsideStart: { start: -TAB_OUTSIDE, borderTopStartRadius: TAB_ROUNDING, borderBottomStartRadius: TAB_ROUNDING },
  arrow: { color: '#FFFFFF', fontSize: 16, fontWeight: '700' },
});
