import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '../../shared/nutritionApi';
import type { WeeklyAnalysis } from './records';
import { useSend } from '@/core/hooks/useSend';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { judgementColors } from '../../shared/judgement';
import { noted } from '../../shared/noteFailure';

/** What the AI makes of the week, when it is asked. That takes a minute, in which other periods may be read. */
export function useWeekAnalysis() {
  const [analysis, setAnalysis] = useState<WeeklyAnalysis | null>(null);
  const { busy, error, setError, send } = useSend(
    (failure) => errorMessage(failure, 'Analyse impossible. Réessayez dans un moment.', 'none'),
    { inPage: true },
  );

  function clear(): void {
    setAnalysis(null);
    setError(null);
  }

  function analyse(): void {
    setAnalysis(null);
    send(
      (token) => noted('WeeklyAnalysis', nutritionApi.generateWeeklyAnalysis(token)),
      (answer) => setAnalysis(answer.analysis),
    );
  }

  return { analysis, busy, error, analyse, clear };
}

export function WeekAnalysis({ analysis, busy, error, analyse }: ReturnType<typeof useWeekAnalysis>) {
  const { colors } = useTheme();
  if (busy) {
    return (
      <Section>
        <View role="status" style={styles.waiting}>
          <ActivityIndicator size="large" color={colors.primary} />
          <Text style={styles.bold}>Claude analyse votre semaine…</Text>
          <Text variant="caption" color="secondary">
            Croisement poids × calories × activités
          </Text>
        </View>
      </Section>
    );
  }
  if (analysis) {
    return (
      <>
        <Analysis analysis={analysis} />
        <Button variant="outline" label="↺ Relancer l'analyse" onPress={analyse} />
      </>
    );
  }
  return (
    <>
      <Button label="🧠 Analyser ma semaine" onPress={analyse} />
      {error ? (
        <View role="alert" style={styles.error}>
          <Text style={styles.errorText}>{error}</Text>
        </View>
      ) : null}
    </>
  );
}

const gradeColors: Record<string, string> = { A: '#22c55e', B: '#84cc16', C: '#f59e0b', D: '#ef4444' };

function Analysis({ analysis }: { analysis: WeeklyAnalysis }) {
  const { colors } = useTheme();
  const { week_grade, highlights, concerns, weight_trend, calorie_analysis, activity_analysis } = analysis;
  const plan = analysis.next_week_plan;
  return (
    <>
      <Section title="🧠 Bilan de semaine">
        {week_grade ? (
          <View style={[styles.grade, { backgroundColor: gradeColors[week_grade] ?? colors.primary }]}>
            <Text style={styles.gradeText}>{week_grade}</Text>
          </View>
        ) : null}
        {analysis.motivation_message ? <Text style={styles.message}>{analysis.motivation_message}</Text> : null}
      </Section>
      {highlights?.length || concerns?.length ? (
        <Section>
          <Points title="✅ Points positifs" color={judgementColors.good} points={highlights} />
          <Points title="⚠️ Points d'attention" color={judgementColors.fair} points={concerns} />
        </Section>
      ) : null}
      {weight_trend || calorie_analysis || activity_analysis ? (
        <Section title="Analyse détaillée">
          <Paragraph title="⚖️ Poids" text={weight_trend} />
          <Paragraph title="🍽️ Alimentation" text={calorie_analysis} />
          <Paragraph title="🏃 Activité" text={activity_analysis} />
          <Paragraph title="⚡ Énergie" text={analysis.sleep_energy_analysis} />
        </Section>
      ) : null}
      {plan ? (
        <View style={[styles.plan, { borderStartColor: colors.primary }]}>
          <Section title="🗓️ Plan semaine prochaine">
            {plan.nutrition_goal ? <Text style={styles.bold}>{`🎯 ${plan.nutrition_goal}`}</Text> : null}
            {plan.calorie_target ? <Text>{`🔥 Objectif : ${plan.calorie_target} kcal/j`}</Text> : null}
            {plan.activity_goal ? <Text>{`🏅 ${plan.activity_goal}`}</Text> : null}
            <Points title="À privilégier" color={judgementColors.good} points={plan.focus_foods} />
            <Points title="À réduire" color={judgementColors.fair} points={plan.foods_to_reduce} />
            <Points title="Conseils pratiques" points={plan.daily_tips} />
          </Section>
        </View>
      ) : null}
    </>
  );
}

function Points({ title, color, points }: { title: string; color?: string; points: string[] | undefined }) {
  if (!points?.length) return null;
  return (
    <View style={styles.points}>
      <Text style={[styles.bold, color ? { color } : undefined]}>{title}</Text>
      {points.map((point) => (
        <Text key={point} style={styles.text}>{`• ${point}`}</Text>
      ))}
    </View>
  );
}

function Paragraph({ title, text }: { title: string; text: string | undefined }) {
  if (!text) return null;
  return (
    <View style={styles.points}>
      <Text style={styles.bold}>{title}</Text>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  waiting: { alignItems: 'center', gap: spacing.sm, padding: spacing.md },
  bold: { fontWeight: '700' },
  text: { fontSize: 15, lineHeight: 22 },
  error: { padding: spacing.md, borderRadius: radius.md, backgroundColor: '#fee2e2' },
  errorText: { textAlign: 'center', color: '#dc2626' },
  grade: { width: 64, height: 64, alignItems: 'center', justifyContent: 'center', alignSelf: 'center', borderRadius: 32 },
  gradeText: { fontSize: 30, lineHeight: 36, fontWeight: '700', color: '#fff' },
  message: { fontStyle: 'italic', textAlign: 'center', lineHeight: 23 },
  points: { gap: 4 },
  plan: { borderStartWidth: 3, borderRadius: radius.lg },
});
