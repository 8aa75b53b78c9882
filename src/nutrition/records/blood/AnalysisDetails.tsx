import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { DietPlanDetail } from '../plan/records';
import type { BloodAnalysis, DietaryRecommendation } from './records';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { Fold } from './Fold';
import { Frames } from '../frame/Frames';
import { Lines } from '../frame/Lines';
import { MealDays, type MealSlots } from '../frame/MealDays';
import { Notice } from '../frame/Notice';
import { isRunning } from '../frame/useJobPolling';
import { WeeklyFoodsBlock } from '../frame/WeeklyFoodsBlock';
import { hasFoodGuide, type PreviousValues } from './bloodRules';
import { FoodGuideBlock } from './FoodGuideBlock';
import { MarkersBlock } from './MarkersBlock';

export const EXTRACTION_SPINNER_FRAMES = ['⠋', '⠙', '⠹'];

const EXAMPLE_DAY_LABELS = { monday: 'Lundi', wednesday: 'Mercredi', friday: 'Vendredi' };

const mealSlots: MealSlots = [
  ['breakfast', 'Matin'],
  ['lunch', 'Midi'],
  ['dinner', 'Soir'],
  ['snack', 'Collation'],
];

export interface UnfoldedBlocks {
  isGuideOpen: boolean;
  onToggleGuide: () => void;
  isPlanOpen: boolean;
  onTogglePlan: () => void;
}

interface AnalysisDetailsProps extends UnfoldedBlocks {
  analysis: BloodAnalysis;
  previous: PreviousValues | undefined;
}

/** All that an opened test shows. */
export function AnalysisDetails({ analysis, previous, ...blocks }: AnalysisDetailsProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { extraction_status: status, markers, ai_summary, disclaimer, food_guide, diet_plan } = analysis;
  return (
    <View style={[styles.details, { borderTopColor: colors.border }]}>
      {analysis.lab_name ? (
        <Text variant="caption" color="secondary">
          {analysis.lab_name}
        </Text>
      ) : null}
      {isRunning(status) ? (
        <View style={styles.running}>
          <ActivityIndicator color={colors.primary} />
          <View style={styles.fill}>
            <Text style={styles.text}>
              <Frames of={EXTRACTION_SPINNER_FRAMES} /> Analyse IA en cours…
            </Text>
            <Text variant="caption" color="secondary">
              Extraction des marqueurs et recommandations alimentaires
            </Text>
          </View>
        </View>
      ) : null}
      {status === 'failed' ? (
        <Notice
          tone="red"
          title="⚠️ Extraction échouée"
          text="Le fichier n'a pas pu être analysé. Réessayez avec un PDF ou une photo plus nette."
        />
      ) : null}
      {ai_summary ? (
        <View style={[styles.summary, { backgroundColor: `${colors.primary}14` }]}>
          <Text color="link" style={styles.heading}>
            💡 Synthèse IA
          </Text>
          <Text style={styles.text}>{ai_summary}</Text>
        </View>
      ) : null}
      {markers?.length ? <MarkersBlock markers={markers} previous={previous} /> : null}
      <Advice recommendations={analysis.dietary_recommendations} />
      {analysis.needs_medical_review === true ? (
        <Notice tone="red" strong text={`⚠️ ${t('apiErrors.bloodNeedsReview')}`} />
      ) : null}
      {typeof disclaimer === 'string' && disclaimer ? <Notice tone="orange" text={disclaimer} /> : null}
      {hasFoodGuide(food_guide) ? (
        <Fold title="🍽️ Guide alimentaire personnalisé" isOpen={blocks.isGuideOpen} onToggle={blocks.onToggleGuide}>
          <FoodGuideBlock guide={food_guide} />
        </Fold>
      ) : null}
      {diet_plan ? (
        <Fold title={`🍽️ ${diet_plan.diet_name ?? ''}`} isOpen={blocks.isPlanOpen} onToggle={blocks.onTogglePlan}>
          <DerivedPlan plan={diet_plan} />
        </Fold>
      ) : null}
    </View>
  );
}

function Advice({ recommendations }: { recommendations: readonly DietaryRecommendation[] | undefined }) {
  if (!recommendations?.length) return null;
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={styles.heading}>
        🥗 Recommandations par marqueur
      </Text>
      {recommendations.map(({ marker, status, advice }, index) => {
        const isHigh = status === 'high';
        return (
          <View key={index} style={styles.advice}>
            <View style={[styles.dot, { backgroundColor: isHigh ? '#ef4444' : '#f59e0b' }]} />
            <View style={styles.fill}>
              <Text style={styles.marker}>{`${marker} ${isHigh ? '↑ élevé' : '↓ bas'}`}</Text>
              <Text color="secondary" style={styles.text}>
                {advice}
              </Text>
            </View>
          </View>
        );
      })}
    </View>
  );
}

function DerivedPlan({ plan }: { plan: DietPlanDetail }) {
  return (
    <>
      {plan.overview ? <Text style={[styles.text, styles.italic]}>{plan.overview}</Text> : null}
      <Lines title="📌 Principes clés" items={plan.key_principles} />
      <MealDays days={plan.example_days} dayLabels={EXAMPLE_DAY_LABELS} slots={mealSlots} />
      <WeeklyFoodsBlock foods={plan.weekly_foods} />
      <Lines title="💡 Conseils pratiques" items={plan.tips} />
    </>
  );
}

const styles = StyleSheet.create({
  details: { gap: 16, marginTop: 12, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  fill: { flex: 1, minWidth: 0 },
  running: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  summary: { gap: 4, padding: 12, borderRadius: 8 },
  block: { gap: 8 },
  heading: { fontSize: 15, fontWeight: '700' },
  text: { fontSize: 14, lineHeight: 20 },
  italic: { fontStyle: 'italic' },
  advice: { flexDirection: 'row', gap: 8 },
  dot: { width: 8, height: 8, marginTop: 6, borderRadius: 4 },
  marker: { fontSize: 14, lineHeight: 20, fontWeight: '700', textTransform: 'capitalize' },
});
