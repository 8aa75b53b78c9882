import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { nutritionApi } from '../../shared/nutritionApi';
import type { FoodBadgeGuide, FoodCompositionEntry } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { ChoiceChips, type Choice } from '@/core/ui/fields/ChoiceChips';
import { Forward } from '@/core/ui/Forward';
import { ListPage } from '@/core/ui/ListPage';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { Palette } from '../frame/Palette';
import { TopBar } from '@/nutrition/shared/TopBar';
import { getFoodBadge } from './foodBadges';
import { FoodModal } from './FoodModal';
import { IntroModal } from './IntroModal';
import { useFoodSearch, type FoodFilter } from './useFoodSearch';

const filters: Choice<FoodFilter>[] = [
  { key: 'all', label: 'Tous' },
  { key: 'favor', label: '💚 Pour moi' },
  { key: 'moderate', label: '🟡 Modération' },
  { key: 'avoid', label: '🔴 À éviter' },
];

const palette = { primary: '#3b82f6', primaryText: '#ffffff' };

export function NutritionFoodDatabaseScreen({ navigation }: ScreenProps<'NutritionFoodDatabase'>) {
  return (
    <Palette colors={palette}>
      <FoodDatabase onBack={() => navigation.goBack()} />
    </Palette>
  );
}

function FoodDatabase({ onBack }: { onBack: () => void }) {
  const { colors } = useTheme();
  const { text, setText, filter, chooseFilter, found, isLoadingMore, loadMore } = useFoodSearch();
  const guide = useLoaded(['food guide'], nutritionApi.getFoodsGuide, { onFocus: false }).data?.guide;
  const [isIntroRead, setIsIntroRead] = useState(false);
  const [opened, setOpened] = useState<FoodCompositionEntry | null>(null);

  const total = found.data?.total ?? 0;
  const wanted = text ? ` pour « ${text} »` : '';

  return (
    <>
      <ListPage
        loaded={found}
        rows={found.data?.foods}
        keyOf={(food) => food.ciqual_code}
        renderRow={(food) => <FoodRow food={food} guide={guide} onPress={() => setOpened(food)} />}
        empty={{ icon: '🔎', text: filter === 'all' ? `Aucun aliment trouvé${wanted}.` : 'Aucun aliment dans cette catégorie.' }}
        onEndReached={loadMore}
        onEndReachedThreshold={0.3}
        above={
          <>
            <TopBar title="Base alimentaire" onBack={onBack} />
            <View style={styles.search}>
              <View style={styles.field}>
                <Text aria-hidden>🔍</Text>
                <TextField
                  placeholder="Rechercher un aliment…"
                  value={text}
                  onChangeText={setText}
                  autoCorrect={false}
                  returnKeyType="search"
                  style={styles.input}
                />
                {text ? (
                  <Pressable accessibilityRole="button" accessibilityLabel="Effacer" hitSlop={12} onPress={() => setText('')}>
                    <Text color="secondary">✕</Text>
                  </Pressable>
                ) : null}
              </View>
              {guide ? <ChoiceChips label="Catégorie" choices={filters} chosen={filter} onChoose={chooseFilter} /> : null}
              {found.data ? (
                <Text variant="caption" color="secondary" accessibilityLiveRegion="polite">
                  {`${total} aliment${total === 1 ? '' : 's'}${wanted}`}
                </Text>
              ) : null}
            </View>
          </>
        }
        footer={<View style={styles.more}>{isLoadingMore ? <ActivityIndicator color={colors.primary} /> : null}</View>}
      />
      <FoodModal food={opened} guide={guide} onClose={() => setOpened(null)} />
      <IntroModal visible={Boolean(guide) && !isIntroRead} onClose={() => setIsIntroRead(true)} />
    </>
  );
}

interface FoodRowProps {
  food: FoodCompositionEntry;
  guide: FoodBadgeGuide | null | undefined;
  onPress: () => void;
}

function FoodRow({ food, guide, onPress }: FoodRowProps) {
  const { colors } = useTheme();
  const badge = getFoodBadge(food, guide);
  const { energy_kcal: energy } = food;
  return (
    <ListRow
      title={food.name_fr}
      detail={food.group_name}
      detailLines={1}
      onPress={onPress}
      end={
        <>
          {badge ? <Text aria-label={badge.label}>{badge.emoji}</Text> : null}
          {energy === null || energy === undefined ? null : (
            <Text style={[styles.energy, { backgroundColor: colors.background }]}>{`${Math.round(Number(energy))} kcal`}</Text>
          )}
          <Forward />
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  search: { gap: 12, paddingHorizontal: spacing.md, paddingTop: 12 },
  field: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  input: { flex: 1, minWidth: 0 },
  // Of one height: at its end a list asks for more whenever its length changes, also when nothing has come.
  more: { height: 20 },
  energy: { overflow: 'hidden', paddingHorizontal: spacing.sm, paddingVertical: 3, borderRadius: radius.sm, fontSize: 13 },
});
