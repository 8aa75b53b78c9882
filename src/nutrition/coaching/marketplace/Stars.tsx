import { StyleSheet, View } from 'react-native';
import type { Amount } from '@/core/api/records/amount';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { fullStars } from './coachRules';

export const FULL_STAR = '#f59e0b';
export const EMPTY_STAR = '#d1d5db';
export const FIVE_STARS = [1, 2, 3, 4, 5] as const;

interface StarsProps {
  rating: Amount | null | undefined;
  /** Stands beside the stars of a coach who has been rated. */
  text: string;
  size?: number;
}

export function Stars({ rating, text, size = 16 }: StarsProps) {
  const full = fullStars(rating);
  return (
    <View style={styles.row}>
      <View aria-hidden style={styles.stars}>
        {FIVE_STARS.map((star) => (
          <Text key={star} style={{ fontSize: size, color: star <= full ? FULL_STAR : EMPTY_STAR }}>
            ★
          </Text>
        ))}
      </View>
      {Number(rating) > 0 ? (
        <Text variant="caption" color="secondary">
          {text}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.xs },
  stars: { flexDirection: 'row' },
});
