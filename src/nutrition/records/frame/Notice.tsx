import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

const tones = {
  red: { light: ['#b91c1c', '#fee2e2'], dark: ['#fca5a5', '#450a0a'] },
  orange: { light: ['#9a3412', '#ffedd5'], dark: ['#fdba74', '#431407'] },
  yellow: { light: ['#854d0e', '#fef9c3'], dark: ['#fde047', '#422006'] },
  green: { light: ['#166534', '#dcfce7'], dark: ['#86efac', '#052e16'] },
  blue: { light: ['#1e40af', '#dbeafe'], dark: ['#93c5fd', '#172554'] },
} as const;

type Tone = keyof typeof tones;

export function useTone(tone: Tone): { ink: string; ground: string } {
  const [ink, ground] = tones[tone][useTheme().isDark ? 'dark' : 'light'];
  return { ink, ground };
}

interface NoticeProps {
  tone: Tone;
  title?: string;
  text?: string | null;
  strong?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Something that the reader should not miss, on a ground of its own. */
export function Notice({ tone, title, text, strong = false, style, children }: NoticeProps) {
  const { ink, ground } = useTone(tone);
  return (
    <View style={[styles.box, { backgroundColor: ground, borderStartColor: ink }, style]}>
      {title ? <Text style={[styles.title, { color: ink }]}>{title}</Text> : null}
      {text ? <Text style={[styles.text, strong && styles.strong, { color: ink }]}>{text}</Text> : null}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 4, padding: 12, borderStartWidth: 3, borderRadius: radius.sm },
  title: { fontSize: 15, fontWeight: '700' },
  text: { fontSize: 14, lineHeight: 20 },
  strong: { fontWeight: '700' },
});
