import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { BodyAnalysis } from './records';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { LevelBar } from './LevelBar';

interface BodyAnalysisCardProps {
  analysis: BodyAnalysis;
  /** In years; null when nobody knows it. */
  age: number | null;
}

/** What the AI saw on a front and a side photo. */
export function BodyAnalysisCard({ analysis, age }: BodyAnalysisCardProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.card}>
      {age === null ? null : (
        <Text style={styles.text}>
          🎂 Analyse calibrée pour <Text style={styles.strong}>{`${age} ans`}</Text>
          {analysis.body_type ? ` · ${analysis.body_type}` : null}
        </Text>
      )}
      <TextBlock title="Impression générale" text={analysis.overall_impression} />
      <Points title="✅ Points forts" color="#22c55e" points={analysis.strengths} />
      {analysis.fat_zones?.length ? (
        <Block title="🔥 Zones de graisse" color="#f97316">
          {analysis.fat_zones.map(({ zone, level, note }, index) => (
            <LevelBar key={index} label={zone} level={level} note={note} type="fat" />
          ))}
        </Block>
      ) : null}
      {analysis.muscle_assessment?.length ? (
        <Block title="💪 Masse musculaire" color="#3b82f6">
          {analysis.muscle_assessment.map(({ group, level, note }, index) => (
            <LevelBar key={index} label={group} level={level} note={note} type="muscle" />
          ))}
        </Block>
      ) : null}
      <TextBlock title="🧍 Posture" text={analysis.posture_notes} />
      <Points title="🎯 Priorités" color="#8b5cf6" points={analysis.areas_to_work} />
      {analysis.nutrition_implications ? (
        <Block title="🍽️ Implications nutritionnelles">
          <Text style={styles.text}>{analysis.nutrition_implications}</Text>
          {analysis.recommended_macros_adjustment?.note ? (
            <Text color="link" style={styles.small}>
              {analysis.recommended_macros_adjustment.note}
            </Text>
          ) : null}
        </Block>
      ) : null}
      {analysis.evolution ? (
        <View style={[styles.evolution, { backgroundColor: `${colors.primary}14`, borderStartColor: colors.primary }]}>
          <Block title="📈 Évolution vs photo précédente" color={colors.primary}>
            <Text style={styles.text}>{analysis.evolution}</Text>
          </Block>
        </View>
      ) : null}
      {analysis.weekly_goal_suggestion ? (
        <Block title="🗓️ Objectif de la semaine">
          <Text style={styles.strong}>{analysis.weekly_goal_suggestion}</Text>
        </Block>
      ) : null}
      {analysis.motivation ? (
        <View style={[styles.motivation, { borderColor: colors.border }]}>
          <Text style={[styles.text, styles.italic]}>{`"${analysis.motivation}"`}</Text>
        </View>
      ) : null}
    </View>
  );
}

function Block({ title, color, children }: { title: string; color?: string; children: ReactNode }) {
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" color="secondary" style={[styles.title, color ? { color } : null]}>
        {title}
      </Text>
      {children}
    </View>
  );
}

function TextBlock({ title, text }: { title: string; text: string | undefined }) {
  if (!text) return null;
  return (
    <Block title={title}>
      <Text style={styles.text}>{text}</Text>
    </Block>
  );
}

function Points({ title, color, points }: { title: string; color: string; points: string[] | undefined }) {
  if (!points?.length) return null;
  return (
    <Block title={title} color={color}>
      {points.map((point, index) => (
        <Text key={index} style={styles.text}>
          {`• ${point}`}
        </Text>
      ))}
    </Block>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16 },
  block: { gap: 6 },
  title: { fontSize: 12, fontWeight: '700', letterSpacing: 0.5, textTransform: 'uppercase' },
  text: { fontSize: 14, lineHeight: 20 },
  small: { fontSize: 13 },
  strong: { fontSize: 14, fontWeight: '700' },
  italic: { fontStyle: 'italic' },
  evolution: { padding: 12, borderStartWidth: 3, borderRadius: radius.sm },
  motivation: { padding: 12, borderWidth: 1, borderRadius: radius.sm },
});
