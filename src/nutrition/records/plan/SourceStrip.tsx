import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { dataSources, type DietPlanDataProbe } from './planSources';

/** Which records the plan can go by. */
export function SourceStrip({ probe }: { probe: DietPlanDataProbe }) {
  const { colors } = useTheme();
  const sources = dataSources(probe);
  return (
    <View style={styles.strip}>
      {sources.map(({ emoji, name, isThere }) => (
        <View
          key={emoji}
          aria-label={`${name} : ${isThere ? 'oui' : 'non'}`}
          style={[styles.chip, { backgroundColor: isThere ? `${colors.primary}22` : colors.border }, !isThere && styles.dim]}
        >
          <Text style={styles.text}>{`${emoji} ${isThere ? '✓' : '—'}`}</Text>
        </View>
      ))}
      <Text variant="caption" color="secondary">
        {`${sources.filter(({ isThere }) => isThere).length}/5 données analysées`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  chip: { paddingHorizontal: spacing.sm, paddingVertical: 4, borderRadius: radius.pill },
  dim: { opacity: 0.6 },
  text: { fontSize: 13 },
});
