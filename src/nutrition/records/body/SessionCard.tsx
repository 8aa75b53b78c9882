import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { BodyPhotoSession } from './records';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';
import { storedDayText } from '@/nutrition/shared/days';
import { Frames } from '../frame/Frames';
import { Palette } from '../frame/Palette';
import { isRunning } from '../frame/useJobPolling';
import { BodyAnalysisCard } from './BodyAnalysisCard';

const DOTS = ['', '.', '..', '...'];

interface SessionCardProps {
  session: BodyPhotoSession;
  title: string;
  age: number | null;
  isOpen: boolean;
  onToggle: () => void;
  onDelete: () => void;
}

/** A session with both photos, and what became of it. */
export function SessionCard({ session, title, age, isOpen, onToggle, onDelete }: SessionCardProps) {
  const { colors } = useTheme();
  const { analysis_status: status, ai_analysis: analysis } = session;
  return (
    <Card style={styles.card}>
      <Press aria-expanded={isOpen} onPress={onToggle} style={styles.head}>
        <View style={styles.texts}>
          <Text style={styles.title}>{title}</Text>
          <Text variant="caption" color="secondary">
            {storedDayText(session.taken_at, 'year')}
          </Text>
        </View>
        <StatusMark status={status} />
        <Text aria-hidden color="secondary">
          {isOpen ? '▲' : '▼'}
        </Text>
      </Press>
      {isOpen ? (
        <>
          {isRunning(status) ? (
            <View style={styles.running}>
              <ActivityIndicator color={colors.primary} />
              <Text color="secondary" style={styles.centred}>
                Claude analyse face + côté
                <Frames of={DOTS} />
                {'\nCroisement âge × poids × silhouette'}
              </Text>
            </View>
          ) : null}
          {status === 'failed' ? <Text color="danger">Analyse échouée. Supprimez et réessayez.</Text> : null}
          {status === 'done' && analysis ? <BodyAnalysisCard analysis={analysis} age={age} /> : null}
          <Palette colors={{ primary: colors.danger }}>
            <Button variant="outline" label="Supprimer cette session" onPress={onDelete} />
          </Palette>
        </>
      ) : null}
    </Card>
  );
}

function StatusMark({ status }: { status: string }) {
  if (isRunning(status)) {
    return (
      <Text color="secondary" style={styles.runningMark}>
        Analyse
        <Frames of={DOTS} />
      </Text>
    );
  }
  if (status === 'done') return <Text style={[styles.mark, { color: '#16a34a' }]}>✓ Analysé</Text>;
  return status === 'failed' ? (
    <Text color="danger" style={styles.mark}>
      ⚠ Échec
    </Text>
  ) : null;
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  head: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1, minWidth: 0 },
  title: { fontWeight: '600' },
  mark: { fontSize: 13, fontWeight: '600' },
  // Wide enough for all three dots.
  runningMark: { minWidth: 66, fontSize: 13, fontWeight: '600' },
  running: { alignItems: 'center', gap: 12 },
  centred: { fontSize: 14, lineHeight: 20, textAlign: 'center' },
});
