import type { ReactNode } from 'react';
import type { PressableProps, StyleProp, TextStyle, ViewStyle } from 'react-native';

/**
 * Boxes and texts for lists of many rows. They can't be measured and feel no touch of their own, and a `bareText` holds
 * plain words and stands in no other text: that makes them several times cheaper to draw in the browser. The texts are
 * functions, not components: a row has many, and whoever calls them is a component already.
 */
export interface BareViewProps {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export interface BareTextProps {
  style?: StyleProp<TextStyle>;
  children: string;
}

/** For fingers only: words beside it say and do the same. */
export interface BareTouchProps extends BareViewProps {
  onPress: () => void;
}

export interface BareTextButtonProps extends BareTextProps {
  isSelected?: boolean;
  /** Longer words are cut; they take no touch beside them. */
  isOneLine?: boolean;
  onPress: () => void;
}

export interface HoldAreaProps extends BareViewProps {
  /** What it holds, in short, for those who don't see it. */
  label: string;
  /** Whose it is, where only its place and colour tell. */
  owner?: string;
  /** Also what a keyboard or a screen reader does by choosing the area. */
  onLongPress?: () => void;
  /** How long a finger rests until then, in milliseconds. */
  after?: number;
}

/** For a pressable inside such an area: a finger that rests there means this, and not the whole. */
export type HeldByItself = (onLongPress: () => void) => Pick<PressableProps, 'onLongPress' | 'onPointerDown'>;
