import { StyleSheet, View } from 'react-native';
import { request } from '@/core/api/request';
import { flag, number, orNull, record, text, type Of } from '@/core/api/shapes';
import { useLoaded } from '@/core/hooks/useLoaded';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';

type PublicAchievements = Of<typeof PublicAchievements>;
const PublicAchievements = record({
public: flag,
progressive_goal_achieved_at: orNull(text),
/** Weeks, whatever its name says. */
progressive_streak_days: orNull(number),
});

const WEEKS = 4;

/** Where this person stands in the calorie challenge, if they let others see it. */
export function ChallengeCard({ userId }: { userId: number }) {
  const { colors } = useTheme();
  const { data } = useLoaded(
    ['achievements', userId],
    () => request(`/nutrition/public/achievements/${userId}`, {}, null, PublicAchievements),
    { onFocus: false },
  );
  if (data?.public !== true) return null;
  const weeks = data.progressive_streak_days ?? 0;
  return (
    <Card style={styles.card}>
      <Text style={styles.title}>🏆 Challenge Calories</Text>
      {data.progressive_goal_achieved_at ? <Text>🎉 Challenge accompli !</Text> : null}
      <Text color="secondary">{`Semaine ${weeks} / ${WEEKS}`}</Text>
      <View style={[styles.bar, { backgroundColor: colors.border }]}>
        <View
          style={[
            styles.bar,
            { width: `${Math.min(100, Math.round((weeks / WEEKS) * 100))}%`, backgroundColor: colors.success },
          ]}
        />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignSelf: 'stretch', gap: spacing.sm },
  title: { fontWeight: '600' },
  bar: { height: 6, borderRadius: radius.pill },
});
