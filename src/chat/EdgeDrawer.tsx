import { useEffect, useEffectEvent, type ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useColumnWidth } from '@/core/ui/AppColumn';
import { Text } from '@/core/ui/Text';
import { languageDefinition, useTranslation } from '@/i18n';
import { onBackPress } from '@/platform/backPress';
import { ignoreClickAfterDrag } from '@/platform/dragEnd';
import { panelAsksToClose, tabAsksToToggle } from './drawerDrag';

export interface EdgeDrawerProps {
  visible: boolean;
  onOpen: () => void;
  onClose: () => void;
  /** The panel's share of the screen's width. */
  widthRatio?: number;
  children?: ReactNode;
}

const slide = { duration: 220 };
const SCROLLING_MOVE = 8;

/** A panel at the edge where reading starts, which two tabs pull in over the screen. */
export function EdgeDrawer({ visible, onOpen, onClose, widthRatio = 0.25, children }: EdgeDrawerProps) {
  const { colors } = useTheme();
  const { t, language } = useTranslation();
  const width = Math.round(useColumnWidth() * widthRatio);
  // The side is the language's. Until the phone's next start the layout may still run the other way.
  const rightToLeft = languageDefinition(language).isRTL === true;
  const isLayoutMirrored = useRightToLeft() !== rightToLeft;
  const opening = rightToLeft ? -1 : 1;

  /** How far the panel is drawn in. */
  const shown = useSharedValue(visible ? width : 0);
  useEffect(() => {
    shown.set(withTiming(visible ? width : 0, slide));
  }, [visible, width, shown]);

  const close = useEffectEvent(() => onClose());
  useEffect(() => (visible ? onBackPress(() => close()) : undefined), [visible]);

  const toggle = visible ? onClose : onOpen;
  const follow = (translationX: number) => {
    'worklet';
    shown.set(Math.min(width, Math.max(0, (visible ? width : 0) + translationX * opening)));
  };
  const letGo = (asksToToggle: boolean) => {
    'worklet';
    scheduleOnRN(ignoreClickAfterDrag);
    shown.set(withTiming(visible === asksToToggle ? 0 : width, slide));
    if (asksToToggle) scheduleOnRN(toggle);
  };

  const dragTab = () =>
    Gesture.Pan()
      .minDistance(1)
      .onUpdate(({ translationX }) => follow(translationX))
      .onEnd(({ translationX, translationY, velocityX }) => {
        const drag = { distance: translationX * opening, speed: velocityX * opening };
        letGo(tabAsksToToggle(visible, drag, Math.abs(translationX) + Math.abs(translationY)));
      });
  const dragPanel = Gesture.Pan()
    .enabled(visible)
    .activeOffsetX([-SCROLLING_MOVE, SCROLLING_MOVE])
    .failOffsetY([-SCROLLING_MOVE, SCROLLING_MOVE])
    .onUpdate(({ translationX }) => follow(translationX))
    .onEnd(({ translationX, velocityX }) => {
      letGo(panelAsksToClose({ distance: translationX * opening, speed: velocityX * opening }));
    });

  const position = useAnimatedStyle(() => ({ transform: [{ translateX: (shown.get() - width) * opening }] }));
  // A closed panel keeps no card within reach of the keyboard.
  const content = useAnimatedStyle(() => ({ display: shown.get() > 0 ? 'flex' : 'none' }));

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
      <Animated.View style={[styles.panel, isLayoutMirrored ? styles.atEnd : styles.atStart, { width }, position]}>
        {(['upper', 'lower'] as const).map((place) => (
          <GestureDetector key={place} gesture={dragTab()}>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={t('sideMenu.generalSection')}
              accessibilityState={{ expanded: visible }}
              aria-expanded={visible}
              onPress={toggle}
              style={[styles.tab, styles[place], isLayoutMirrored ? styles.outsideStart : styles.outsideEnd]}
            >
              <Text style={styles.arrow}>{visible === rightToLeft ? '›' : '‹'}</Text>
            </Pressable>
          </GestureDetector>
        ))}
        <GestureDetector gesture={dragPanel} touchAction="pan-y">
          <Animated.View
            style={[
              styles.content,
              isLayoutMirrored ? styles.lineAtStart : styles.lineAtEnd,
              { backgroundColor: colors.background, borderColor: colors.border },
              content,
            ]}
          >
            <ScrollView contentContainerStyle={styles.cards} showsVerticalScrollIndicator={false}>
              {children}
            </ScrollView>
          </Animated.View>
        </GestureDetector>
      </Animated.View>
    </View>
  );
}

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
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#00000066',
  },
  upper: { top: '22%' },
  lower: { bottom: '14%' },
  outsideEnd: { end: -TAB_OUTSIDE, borderTopEndRadius: TAB_ROUNDING, borderBottomEndRadius: TAB_ROUNDING },
  outsideStart: { start: -TAB_OUTSIDE, borderTopStartRadius: TAB_ROUNDING, borderBottomStartRadius: TAB_ROUNDING },
  arrow: { color: '#FFFFFF', fontSize: 16, fontWeight: '700' },
});
