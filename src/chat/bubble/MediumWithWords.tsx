import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { useWidest } from './widest';

/** Words beside a narrower medium would have to break after each one or two. */
const LEAST_FOR_WORDS = 180;

interface MediumWithWordsProps {
  /** The medium's own. */
  width: number;
  above?: ReactNode;
  below?: ReactNode;
  children: ReactNode;
}

/** A picture or video, and words that take no more room across than it does. */
export function MediumWithWords({ width, above, below, children }: MediumWithWordsProps) {
  const { colors } = useTheme();
  const least = Math.min(LEAST_FOR_WORDS, useWidest());
  return (
    <View style={{ width: above || below ? Math.max(width, least) : width }}>
      {above}
      <View style={[styles.stage, { backgroundColor: colors.border }]}>{children}</View>
      {below}
    </View>
  );
}

const styles = StyleSheet.create({ stage: { alignItems: 'center' } });
