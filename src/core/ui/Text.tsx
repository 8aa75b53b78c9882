import type { ComponentProps, ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text as NativeText, type TextStyle } from 'react-native';
import type { ColorTable } from '@/core/theme/colors';
import { NAME_SET_APART } from '@/core/format/direction';
import { useTheme } from '@/core/theme/useTheme';
import { bareText, bareTextButton } from '@/platform/layout/bare';
import type { BareTextButtonProps } from '@/platform/layout/bare.types';
import { cut } from '@/platform/text/cut';
import { aroundNames, textStart } from '@/platform/text/textStart';

type TextVariant = 'h1' | 'h2' | 'h3' | 'h4' | 'title' | 'subtitle' | 'body' | 'caption';
export type TextColor = 'secondary' | 'danger' | 'inverted' | 'link';

export interface TextProps extends ComponentProps<typeof NativeText> {
  variant?: TextVariant;
  color?: TextColor;
}

/** Screen readers know these by their variant. */
const headings = {
  h1: { fontSize: 32, fontWeight: '700' },
  h2: { fontSize: 24, fontWeight: '700' },
  h3: { fontSize: 20, fontWeight: '600' },
  h4: { fontSize: 16, fontWeight: '700' },
} as const;

const variants = {
  ...headings,
  title: { fontSize: 32, fontWeight: '700' },
  subtitle: { fontSize: 15, fontWeight: 'normal' },
  body: { fontSize: 16, fontWeight: 'normal' },
  caption: { fontSize: 13, fontWeight: 'normal' },
} as const;

const colorRoles: Record<TextColor, keyof ColorTable> = {
  secondary: 'textSecondary',
  danger: 'danger',
  inverted: 'primaryText',
  link: 'primary',
};

const holdsName = (children: ReactNode): boolean =>
  Array.isArray(children) ? children.some(holdsName) : typeof children === 'string' && children.includes(NAME_SET_APART);

/** The font size in `style` is the size before the user's own scale. */
export function useTextStyle({ variant = 'body', color, style, children }: TextProps): StyleProp<TextStyle> {
  const { colors, fontScale } = useTheme();
  const { fontSize, lineHeight, flex, flexShrink } = StyleSheet.flatten(style) ?? {};
  const scaled = {
    fontSize: Math.round((fontSize ?? variants[variant].fontSize) * fontScale),
    ...(lineHeight ? { lineHeight: Math.round(lineHeight * fontScale) } : undefined),
  };
  // A browser would stop shrinking at the longest word.
  const room = flex || flexShrink ? { minWidth: 0 } : undefined;
  const direction = aroundNames && holdsName(children) ? aroundNames : undefined;
  return [variants[variant], textStart, direction, room, { color: colors[color ? colorRoles[color] : 'text'] }, style, scaled];
}

export function Text(props: TextProps) {
  const { variant = 'body', color: _, ...rest } = props;
  const role = variant in headings ? 'header' : undefined;
  // A browser reads an alert out by itself, a phone only what is a live region.
  const spoken = rest.accessibilityRole === 'alert' ? 'assertive' : undefined;
  const style = useTextStyle(props);
  return <NativeText accessibilityRole={role} accessibilityLiveRegion={spoken} {...cut({ ...rest, style })} />;
}

type RowTextProps = Pick<TextProps, 'variant' | 'color' | 'style'> & { children: string };

/** For lists of many rows: plain words that stand in no other text and do nothing when they are touched. */
export const RowText = ({ children, ...look }: RowTextProps) => bareText({ children, style: useTextStyle(look) });

type RowTextButtonProps = RowTextProps & Pick<BareTextButtonProps, 'isSelected' | 'isOneLine' | 'onPress'>;

/** The same, to be pressed. */
export const RowTextButton = ({ isSelected, isOneLine, onPress, children, ...look }: RowTextButtonProps) =>
  bareTextButton({ isSelected, isOneLine, onPress, children, style: useTextStyle(look) });
