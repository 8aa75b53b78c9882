/*
 * Lists the foods that a search found, with the organs each one touches shown as coloured chips.
 * The foods arrive already searched, and organsByImpact sorts the organs of each into a good and a
 * bad group. The set of priority organs decides which chips stand out. A tap on a card hands the
 * food's key back to the caller, which opens the details.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import type { BoussoleFood } from './records';
import { radius, spacing } from '@/core/theme/scales';
import { Card } from '@/core/ui/Card';
import { eachContained } from '@/core/ui/Contained';
import { EmptyState } from '@/core/ui/EmptyState';
import { Text } from '@/core/ui/Text';
import { organsByImpact } from './compassRules';
import { useCompassPalette } from './palette';

interface FoodResultsProps {
  /**
   * Used for the words of the empty state alone; the foods are not filtered by it here.
   */
  query: string;
  /**
   * Read only for this component. The cast in the list drops that mark for FlatList's data prop,
   * and nothing here changes the array.
   */
  foods: readonly BoussoleFood[];
  /**
   * Organ keys, compared with the organ_key of an impact. An empty set marks no chip.
   */
  priority: ReadonlySet<string>;
  /**
   * Gets the food's key, not its place in the list, so a new order of results can't open the wrong
   * food.
   */
  onOpen: (foodKey: string) => void;
}

/**
 * The food key serves as the row key too, so two foods with the same key in one answer would
 * clash.
 */
export function FoodResults({ query, foods, priority, onOpen }: FoodResultsProps) {
  // With "handled", a tap on a card counts at once while the keyboard is still up from the search.
  // Without it the first tap would just close the keyboard.
  return (
    <FlatList
      data={foods as BoussoleFood[]}
      keyExtractor={({ key }) => key}
      keyboardShouldPersistTaps="handled"
      renderItem={eachContained(({ item }) => <FoodCard food={item} priority={priority} onPress={() => onOpen(item.key)} />)}
      ListEmptyComponent={<EmptyState text={`Aucun aliment trouvé pour « ${query} »`} />}
      contentContainerStyle={styles.list}
    />
  );
}

/**
 * The two organ fields take their types from the food record. NonNullable is needed because a
 * food's impacts may be missing.
 */
type OrganChipProps = Pick<NonNullable<BoussoleFood['impacts']>[number], 'organ_emoji' | 'organ_label'> & {
  /**
   * Comes from the group and not from the impact itself, so a "conditionnel" organ counts as good
   * here.
   */
  isGood: boolean;
  isStrong: boolean;
  isPriority: boolean;
};

/**
 * Colours carry two facts at once, good or bad and priority or not, and priority wins wherever the
 * two compete.
 */
function OrganChip({ organ_emoji, organ_label, isGood, isStrong, isPriority }: OrganChipProps) {
  const palette = useCompassPalette();
  const [ink, ground] = isGood ? [palette.accent, palette.accentBg] : [palette.danger, palette.dangerBg];
  // A good priority chip turns fully amber, while a bad one keeps its red ground under an amber
  // border and amber text, so the harm still shows. Other chips get a border in the colour of
  // their ground, which keeps all chips the same size.
  const look = isPriority
    ? { borderColor: palette.warn, backgroundColor: isGood ? palette.warnBg : ground }
    : { borderColor: ground, backgroundColor: ground };
  // The target sign leads and the dots end the text. A good, strong priority organ reads "🎯", its
  // emoji, its label and "●●●"; a bad one never gets dots, whatever its intensity.
  return (
    <View style={[styles.chip, look]}>
      <Text style={[styles.chipText, { color: isPriority ? palette.warn : ink }, isPriority && styles.strong]}>
        {`${isPriority ? '🎯 ' : ''}${organ_emoji} ${organ_label}${isGood && isStrong ? ' ●●●' : ''}`}
      </Text>
    </View>
  );
}

/**
 * Groups without organs are dropped by organsByImpact, so a food with no impacts shows its head
 * alone. The title can be the key of a group because the two titles differ.
 */
function FoodCard({ food, priority, onPress }: { food: BoussoleFood; priority: ReadonlySet<string>; onPress: () => void }) {
  return (
    <Card onPress={onPress} style={styles.card}>
      <View style={styles.head}>
        <Text aria-hidden style={styles.sign}>
          {food.image_emoji}
        </Text>
        <View style={styles.names}>
          <Text style={styles.name}>{food.label_fr}</Text>
          {food.category ? (
            <Text color="secondary" style={styles.small}>
              {food.category}
            </Text>
          ) : null}
        </View>
        <Text color="link" style={styles.small}>
          Voir détail →
        </Text>
      </View>
      {organsByImpact(food).map(({ title, isGood, organs }) => (
        <View key={title} style={styles.group}>
          <Text style={[styles.small, styles.strong]}>{title}</Text>
          <View style={styles.chips}>
            {organs.map(({ organ_key, organ_emoji, organ_label, intensity }) => (
              <OrganChip
                key={organ_key}
                organ_emoji={organ_emoji}
                organ_label={organ_label}
                isGood={isGood}
                isStrong={intensity === 'fort'}
                isPriority={priority.has(organ_key)}
              />
            ))}
          </View>
        </View>
      ))}
    </Card>
  );
}

/**
 * The list's flexGrow lets its content fill the height when there is little or nothing in it. The
 * names take the width left between sign and link, and minWidth 0 lets long ones shrink.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 1, gap: 12, padding: spacing.md },
  card: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  sign: { fontSize: 34 },
  names: { flex: 1, minWidth: 0 },
  name: { fontSize: 17, fontWeight: '700' },
  small: { fontSize: 13 },
  strong: { fontWeight: '700' },
  group: { gap: 6 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  chip: { paddingHorizontal: 10, paddingVertical: spacing.xs, borderWidth: 1, borderRadius: radius.pill },
  chipText: { fontSize: 13 },
});
