import { useLayoutEffect, useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { animate, MovingView, useMotion } from '@/platform/motion/motion';
import type { Motion } from '@/platform/motion/motion.types';
import { RowActions } from './otherActions';
import { Text } from './Text';

interface SwipeAction {
  icon: string;
  label: string;
  color: string;
  /** Runs as soon as the row has opened on this side; the row closes again when it is done. */
  onOpen: () => unknown;
}

interface SwipeableRowProps {
  /** What the row shows, for lists that use one row for several things in turn. */
  itemId?: number;
  /** Uncovered by dragging the row away from the side where reading starts. */
  startAction?: SwipeAction;
  endAction?: SwipeAction;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const OPENING_DRAG = 80;
const OPEN_WIDTH = 104;
const GLIDE_MS = 180;

type Side = 'start' | 'end';

/** A row that follows the finger or the mouse and carries one action behind each side. */
export function SwipeableRow({ itemId, startAction, endAction, style, children }: SwipeableRowProps) {
  const { colors } = useTheme();
  // In reading direction: positive uncovers the start.
  const towardsEnd = useRightToLeft() ? -1 : 1;
  const offset = useMotion(0);
  const [runningFor, setRunningFor] = useState<{ itemId?: number } | null>(null);
  const running = runningFor !== null && runningFor.itemId === itemId;
  useLayoutEffect(() => offset.set(0), [itemId, offset]);

  const least = endAction ? -OPEN_WIDTH : 0;
  const most = startAction ? OPEN_WIDTH : 0;

  const glide = (to: number) => animate(offset, { to, ms: GLIDE_MS });

  async function run(side: Side): Promise<void> {
    setRunningFor({ itemId });
    try {
      await (side === 'start' ? startAction : endAction)?.onOpen();
    } finally {
      setRunningFor(null);
      glide(0);
    }
  }

  function letGo(): void {
    const reached = offset.get();
    if (Math.abs(reached) < OPENING_DRAG) return glide(0);
    glide(reached > 0 ? OPEN_WIDTH : -OPEN_WIDTH);
    void run(reached > 0 ? 'start' : 'end');
  }

  const uncover = (side: Side) => glide(side === 'start' ? OPEN_WIDTH : -OPEN_WIDTH);
  const cover = () => {
    if (!running) glide(0);
  };

  // The phone's screen readers pass over what is covered, and find these with the row itself.
  const others = (['start', 'end'] as const).flatMap((side) => {
    const action = side === 'start' ? startAction : endAction;
    return action ? { label: action.label, run: () => !running && void run(side) } : [];
  });

  return (
    <View style={[styles.row, style]}>
      <MovingView
        motion={offset}
        look={(value) => {
          'worklet';
          return { x: value * towardsEnd };
        }}
        drag={{
          axis: 'x',
          isEnabled: !running,
          leavesScrolling: true,
          follow: (distance) => {
            'worklet';
            return Math.min(most, Math.max(least, distance * towardsEnd));
          },
          onEnd: letGo,
        }}
        style={[styles.content, { backgroundColor: colors.background }]}
      >
        <RowActions value={others}>{children}</RowActions>
      </MovingView>
      {(['start', 'end'] as const).map((side) => {
        const action = side === 'start' ? startAction : endAction;
        return action ? (
          <ActionPanel
            key={side}
            side={side}
            action={action}
            offset={offset}
            towardsEnd={towardsEnd}
            onFocus={() => uncover(side)}
            onBlur={cover}
            onPress={() => !running && void run(side)}
          />
        ) : null;
      })}
    </View>
  );
}

interface ActionPanelProps {
  side: Side;
  action: SwipeAction;
  offset: Motion;
  towardsEnd: number;
  onFocus: () => void;
  onBlur: () => void;
  onPress: () => void;
}

/** Lies under the row; keyboards reach it without a drag. */
function ActionPanel({ side, action, offset, towardsEnd, ...handlers }: ActionPanelProps) {
  const inwards = side === 'start' ? 1 : -1;
  return (
    <MovingView
      motion={offset}
      // A covered panel would shine through at the edges of the row.
      look={(value) => {
        'worklet';
        return { opacity: value * inwards > 0 ? 1 : 0 };
      }}
      style={[styles.panel, side === 'start' ? styles.atStart : styles.atEnd, { backgroundColor: action.color }]}
    >
      <Pressable accessibilityRole="button" accessibilityLabel={action.label} {...handlers} style={styles.button}>
        <MovingView
          motion={offset}
          look={(value) => {
            'worklet';
            const missing = 1 - Math.min(1, Math.max(0, value * inwards) / OPENING_DRAG);
            return { x: -16 * missing * inwards * towardsEnd };
          }}
          style={styles.caption}
        >
          <Text style={styles.icon}>{action.icon}</Text>
          <Text numberOfLines={2} style={styles.label}>
            {action.label}
          </Text>
        </MovingView>
      </Pressable>
    </MovingView>
  );
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  content: { zIndex: 1 },
  panel: { position: 'absolute', top: 0, bottom: 0, width: OPEN_WIDTH },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  atStart: { start: 0 },
  atEnd: { end: 0 },
  caption: { alignItems: 'center', paddingHorizontal: spacing.sm },
  icon: { fontSize: 20 },
  label: { color: '#FFFFFF', fontSize: 12, fontWeight: '600', textAlign: 'center' },
});
