/*
 * Shows one organ and the foods that act on it, in sections by kind of impact. The organ itself
 * comes from the caller, so its title and description need no load; the foods are fetched by its
 * key and split by foodsByImpact. A tap on a food stores its key, and that key opens the shared
 * food sheet above the page.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import type { BoussoleOrgan, BoussoleOrganFood } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { spacing } from '@/core/theme/scales';
import { ListRow } from '@/core/ui/ListRow';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { TopBar } from '@/nutrition/shared/TopBar';
import { foodsByImpact } from './compassRules';
import { FoodDetailModal } from './FoodDetailModal';
import { ImpactBadge, SourcesBox } from './marks';

/** The foods that help an organ, ask for care and harm it. */
export function OrganDetailScreen({ organ, onBack }: { organ: BoussoleOrgan; onBack: () => void }) {
  // Lives as long as this screen does, so leaving the organ also forgets the opened food.
  const [openedFood, setOpenedFood] = useState<string | null>(null);
  // The organ's key is part of the load key, so one organ's foods are not taken for another's.
  const { data, failure, reload } = useLoaded(
    ['compass organ', organ.key],
    (token) => nutritionApi.boussoleOrganDetail(token, organ.key),
    { onFocus: false },
  );
  // The page appears as soon as there is data or a failure. After a failure without data it still
  // has the description, the retry and the sources, just no sections. The spread hands each
  // section's title, emoji and foods on as props.
  return (
    <Screen>
      <TopBar title={`${organ.emoji} ${organ.label_fr}`} onBack={onBack} backLabel="Retour" />
      {data || failure ? (
        <ScrollView contentContainerStyle={styles.page}>
          {organ.description_fr ? <Text>{organ.description_fr}</Text> : null}
          {failure ? <LoadFailure compact message="Chargement impossible." onRetry={reload} /> : null}
          {foodsByImpact(data?.impacts ?? []).map((section) => (
            <ImpactSection key={section.impact} {...section} onOpen={setOpenedFood} />
          ))}
          <SourcesBox>
            ⚕️ Sources : ANSES, INSERM, EFSA, Cochrane Reviews. Ces données sont informatives et ne remplacent pas un avis
            médical personnalisé.
          </SourcesBox>
        </ScrollView>
      ) : (
        <Loading />
      )}
      <FoodDetailModal foodKey={openedFood} onClose={() => setOpenedFood(null)} />
    </Screen>
  );
}

/**
 * Apart from onOpen, these fields are what foodsByImpact puts into a section, so a renamed field
 * there has to be renamed here as well.
 */
interface ImpactSectionProps {
  title: string;
  emoji: string;
  /**
   * Not empty when it comes from foodsByImpact, which drops sections without foods. That is why
   * there is no empty state below.
   */
  foods: BoussoleOrganFood[];
  /**
   * Gets food_key, the same key that the sheet loads by.
   */
  onOpen: (foodKey: string) => void;
}

/**
 * Returns a fragment, so heading and rows become direct children of the page and its gap of 12
 * spaces them all. A wrapping view would swallow that gap.
 */
function ImpactSection({ title, emoji, foods, onOpen }: ImpactSectionProps) {
  // The food key is the row key and must be unique within the section. Advice is cut to two lines
  // here; the food sheet shows it without that limit.
  return (
    <>
      <Text accessibilityRole="header" style={styles.heading}>
        {`${emoji} ${title}`}
      </Text>
      {foods.map((food) => (
        <ListRow
          key={food.food_key}
          icon={food.image_emoji}
          title={food.food_label}
          detail={food.mechanism_fr}
          onPress={() => onOpen(food.food_key)}
        >
          <ImpactBadge impact={food.impact} intensity={food.intensity} />
          {food.advice_fr ? (
            <Text numberOfLines={2} style={styles.advice}>
              {`💡 ${food.advice_fr}`}
            </Text>
          ) : null}
        </ListRow>
      ))}
    </>
  );
}

/**
 * The larger bottom padding leaves room after the sources box at the end of the scroll.
 */
const styles = StyleSheet.create({
  page: { gap: 12, padding: spacing.md, paddingBottom: spacing.xl },
  heading: { marginTop: spacing.sm, fontSize: 17, fontWeight: '700' },
  advice: { fontSize: 13, fontStyle: 'italic' },
});
