import { Pressable, StyleSheet, View } from 'react-native';
import type { BloodAnalysis } from './records';
import { dayText } from '@/core/format/dates';
import { localDay } from '@/core/format/days';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';
import { Frames } from '../frame/Frames';
import { isRunning } from '../frame/useJobPolling';
import { AnalysisDetails, EXTRACTION_SPINNER_FRAMES, type UnfoldedBlocks } from './AnalysisDetails';
import { analysisTime, markerSummary, type PreviousValues } from './bloodRules';

interface AnalysisRowProps extends UnfoldedBlocks {
  analysis: BloodAnalysis;
  previous: PreviousValues | undefined;
  isOpen: boolean;
  onToggle: () => void;
  onDelete: () => void;
}

export function AnalysisRow({ analysis, previous, isOpen, onToggle, onDelete, ...blocks }: AnalysisRowProps) {
  const day = dayText(localDay(analysisTime(analysis)), 'year');
  return (
    <Card>
      <View style={styles.head}>
        <Press aria-expanded={isOpen} onPress={onToggle} style={styles.toggle}>
          <Text aria-hidden color="secondary">
            {isOpen ? '▼' : '▶'}
          </Text>
          <View style={styles.texts}>
            <Text style={styles.day}>{day}</Text>
            <Subtitle analysis={analysis} hasPrevious={previous !== undefined} />
          </View>
          <StatusBadge status={analysis.extraction_status} />
        </Press>
        <Pressable accessibilityRole="button" accessibilityLabel={`Supprimer l'analyse du ${day}`} hitSlop={12} onPress={onDelete}>
          <Text style={styles.delete}>🗑</Text>
        </Pressable>
      </View>
      {isOpen ? <AnalysisDetails analysis={analysis} previous={previous} {...blocks} /> : null}
    </Card>
  );
}

function Subtitle({ analysis, hasPrevious }: { analysis: BloodAnalysis; hasPrevious: boolean }) {
  const { extraction_status: status } = analysis;
  return (
    <Text variant="caption" color="secondary">
      {isRunning(status) ? (
        <>
          <Frames of={EXTRACTION_SPINNER_FRAMES} /> Analyse IA en cours…
        </>
      ) : status === 'failed' ? (
        '⚠️ Extraction échouée'
      ) : (
        markerSummary(analysis, hasPrevious)
      )}
    </Text>
  );
}

function StatusBadge({ status }: { status: string | null | undefined }) {
  const { colors } = useTheme();
  const [text, ink, ground] = isRunning(status)
    ? ['EN COURS', colors.primary, `${colors.primary}20`]
    : status === 'failed'
      ? ['ÉCHEC', '#dc2626', '#fee2e2']
      : status === 'done'
        ? ['OK', '#16a34a', '#f0fdf4']
        : ['IMPORTÉ', colors.textSecondary, colors.border];
  return <Text style={[styles.badge, { color: ink, backgroundColor: ground }]}>{text}</Text>;
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  toggle: { flex: 1, minWidth: 0, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1, minWidth: 0 },
  day: { fontWeight: '600' },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: radius.sm,
    fontSize: 11,
    fontWeight: '700',
  },
  delete: { color: '#ef4444', fontSize: 18 },
});
