/*
 * Shows one food in a sheet: its picture, name and description, then a card for each organ it acts
 * on. The caller decides what is open by passing a food key or null, and the sheet keeps no state
 * of its own. A key leads to a load, the answer fills the title and the cards, and until a food is
 * there a waiting or failed state stands in their place. Colours and badges come from the shared
 * marks, so an impact looks the same here as in the lists.
 */
import { StyleSheet, View } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import type { BoussoleFoodImpact } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { radius, spacing } from '@/core/theme/scales';
import { Card } from '@/core/ui/Card';
import { Pending } from '@/core/ui/Pending';
import { Text } from '@/core/ui/Text';
import { FoodSheet } from '../frame/FoodSheet';
import { EvidencePill, ImpactBadge, impactLook, SourcesBox } from './marks';
import { useCompassPalette } from './palette';

/**
 * Both the visibility and the load follow from foodKey, so there is no separate open flag to keep
 * in step.
 */
interface FoodDetailModalProps {
  /** None while the sheet is closed. */
  foodKey: string | null;
  /**
   * Has to bring foodKey back to null in the owner, because nothing in here can hide the sheet.
   */
  onClose: () => void;
}

/** What a food does to each organ, with the reasons. */
export function FoodDetailModal({ foodKey, onClose }: FoodDetailModalProps) {
  // The food key is part of the load key, so opening another food asks for that food. The empty
  // string is there for the type: foodKey is null just when the load key is null too.
  const { data, failure, reload } = useLoaded(
    foodKey === null ? null : ['compass food', foodKey],
    (token) => nutritionApi.boussoleFoodDetail(token, foodKey ?? ''),
    { onFocus: false },
  );
  // Undefined until an answer has come. The title is then empty and the body falls to Pending,
  // which gets the failure, or the answer itself if there is no failure.
  const food = data?.food;
  return (
    <FoodSheet visible={foodKey !== null} title={food ? `${food.image_emoji} ${food.label_fr}` : ''} onClose={onClose}>
      {food ? (
        <>
          {food.description_fr ? <Text>{food.description_fr}</Text> : null}
          <Text accessibilityRole="header" style={styles.heading}>
            Impact sur vos organes
          </Text>
          {data.impacts?.map((impact) => (
            <ImpactCard key={impact.organ_key} impact={impact} />
          ))}
          <SourcesBox>
            ⚕️ Ces informations sont issues de sources scientifiques (ANSES, INSERM, EFSA, PubMed). Elles ne remplacent pas
            l'avis de votre médecin ou diététicien.
          </SourcesBox>
        </>
      ) : (
        <Pending failure={failure ?? data} reload={reload} message="Chargement impossible." />
      )}
    </FoodSheet>
  );
}

/**
 * One organ's share of the food. Advice and source may be absent and then leave no empty box,
 * while the mechanism and the evidence level are drawn in any case.
 */
function ImpactCard({ impact }: { impact: BoussoleFoodImpact }) {
  // These two colours dress just the advice box. ImpactBadge asks impactLook again with the same
  // impact, so both match: "négatif" gives danger ink on the dangerBg ground in each.
  const { ink, ground } = impactLook(impact.impact, useCompassPalette());
  return (
    <Card style={styles.card}>
      <Text style={styles.organ}>{`${impact.organ_emoji} ${impact.organ_label}`}</Text>
      <ImpactBadge impact={impact.impact} intensity={impact.intensity} />
      <Text style={styles.text}>{impact.mechanism_fr}</Text>
      {impact.advice_fr ? (
        <View style={[styles.advice, { backgroundColor: ground }]}>
          <Text style={[styles.text, { color: ink }]}>{`💡 ${impact.advice_fr}`}</Text>
        </View>
      ) : null}
      <EvidencePill level={impact.evidence_level} />
      {impact.source_fr ? (
        <Text color="secondary" style={styles.source}>
          {`📚 ${impact.source_fr}`}
        </Text>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: spacing.sm, fontSize: 17, fontWeight: '700' },
  card: { gap: spacing.sm },
  organ: { fontSize: 16, fontWeight: '700' },
  text: { fontSize: 14, lineHeight: 20 },
  advice: { padding: 10, borderRadius: radius.sm },
  source: { fontSize: 12, fontStyle: 'italic' },
});
