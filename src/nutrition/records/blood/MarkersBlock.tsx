import { StyleSheet, View } from 'react-native';
import type { BloodMarker } from './records';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { trendOf, type PreviousValues, type Trend } from './bloodRules';

const MARKER_STATUS_COLORS: Record<string, string> = { normal: '#22c55e', low: '#f59e0b', high: '#ef4444' };
const statusWords: Record<string, string> = { normal: 'normal', low: 'bas', high: 'élevé' };
const trendColors: Partial<Record<Trend['meaning'], string>> = { better: '#16a34a', worse: '#ef4444', same: '#d97706' };

interface MarkersBlockProps {
  markers: readonly BloodMarker[];
  previous: PreviousValues | undefined;
}

/** Each measurement, and how it moved since the test before. */
export function MarkersBlock({ markers, previous }: MarkersBlockProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.block}>
      <View style={styles.line}>
        <Text accessibilityRole="header" style={[styles.heading, styles.name]}>
          Marqueurs
        </Text>
        {previous ? (
          <Text color="secondary" style={styles.hint}>
            ↕ vs analyse précédente
          </Text>
        ) : null}
      </View>
      {markers.map((marker, index) => {
        const trend = trendOf(marker, previous);
        const { status } = marker;
        return (
          <View key={index} style={styles.line}>
            <Text style={styles.name}>{marker.name}</Text>
            {trend ? (
              <Text style={[styles.trend, { color: trendColors[trend.meaning] ?? colors.textSecondary }]}>{trend.text}</Text>
            ) : null}
            <Text style={styles.value}>{`${marker.value ?? '—'} ${marker.unit}`}</Text>
            {status ? (
              <View
                role="img"
                aria-label={statusWords[status] ?? status}
                style={[styles.dot, { backgroundColor: MARKER_STATUS_COLORS[status] ?? colors.textSecondary }]}
              />
            ) : null}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  heading: { fontSize: 15, fontWeight: '700' },
  hint: { fontSize: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontSize: 14 },
  trend: { fontSize: 10, fontWeight: '700' },
  value: { fontSize: 14, fontWeight: '600' },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
