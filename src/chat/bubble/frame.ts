import type { ViewStyle } from 'react-native';
import type { ColorTable } from '@/core/theme/colors';
import { spacing } from '@/core/theme/scales';
import { textGround } from '@/platform/text/textGround';
import type { ResolvedBubbleColor } from './bubbleColors';

export interface FrameLook {
  isDeleted: boolean;
  isSignal: boolean;
  isResolved: boolean;
  /** A picture or video that reaches the frame's edges. */
  hasMedium: boolean;
  /** Only on a signal that says what it is. */
  signalColor: string | undefined;
}

export function frameStyle(look: FrameLook, color: ResolvedBubbleColor, colors: ColorTable): ViewStyle {
  const { isDeleted, isSignal, isResolved, hasMedium, signalColor } = look;
  return {
    backgroundColor: isDeleted ? textGround(colors.background) : signalColor ? `${signalColor}1a` : textGround(color.bg),
    borderWidth: isDeleted ? 1 : isSignal ? 1.5 : color.border ? 1 : 0,
    borderColor: signalColor ?? color.border ?? colors.border,
    paddingHorizontal: hasMedium ? 0 : spacing.md,
    paddingVertical: hasMedium ? 0 : spacing.sm,
    opacity: isResolved ? 0.6 : 1,
  };
}
