/*
 * Lays out one confirmed portion as a page: the verdict with its points for and against, the
 * nutrition values, and the grades if there are any. The judging is done in productVerdict, from
 * the product and the eater; this code picks colours and formats numbers. It keeps no state of its
 * own, so new props give new points at the next render.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { PageSheet } from '@/core/ui/over/PageSheet';
import type { NovaGroup, NutriScore, ScanConfirmation } from '../product';
import { pointsAgainst, pointsFor, verdictOn, type Eater } from './productVerdict';

/**
 * Typed as a Record over the grades, so a grade added to NutriScore fails to compile until it has
 * a colour here.
 */
const NUTRI_SCORE_COLORS: Record<NutriScore, string> = {
  a: '#038141',
  b: '#85bb2f',
  c: '#fecb02',
  d: '#ee8100',
  e: '#e63312',
};
const NOVA_COLORS: Record<NovaGroup, string> = { 1: '#22c55e', 2: '#86efac', 3: '#f59e0b', 4: '#ef4444' };

interface ProductSheetProps {
  /**
   * Macros are shown as they come, with no scaling here, so they must already be those of the
   * portion and not those of 100 g.
   */
  product: ScanConfirmation;
  eater: Eater;
  onClose: () => void;
}

/** What a scanned portion is worth to this user today. Nothing of it is noted anywhere. */
export function ProductSheet({ product, eater, onClose }: ProductSheetProps) {
  const { t } = useTranslation();
  const { macros, foodQuality } = product;
  // Without foodQuality both grades are undefined, which hides the whole quality section; with
  // just one of them, the section shows a single disc.
  const { nutriScore, novaGroup } = foodQuality ?? {};
  const verdict = verdictOn(foodQuality);
  const grams = (amount: number) => `${amount.toFixed(1)}g`;
  // Each label doubles as the React key of its tile, so two rows must not share one. Fibre has a
  // tile only when its amount is known: undefined drops the tile, while a measured 0 still reads
  // 0.0g.
  const values = [
    ['Calories', `${Math.round(macros.calories)} kcal`],
    ['Protéines', grams(macros.protein_g)],
    ['Glucides', grams(macros.carbs_g)],
    ['Lipides', grams(macros.fat_g)],
    ...(macros.fiber_g === undefined ? [] : [['Fibres', grams(macros.fiber_g)]]),
  ];
  return (
    <PageSheet title="Analyse du produit" onClose={onClose} onBack={onClose}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <Section>
          <Text style={styles.name}>{product.description}</Text>
          <View style={[styles.verdict, { backgroundColor: `${verdict.color}20` }]}>
            <Text style={styles.verdictIcon}>{verdict.icon}</Text>
            <Text style={[styles.verdictText, { color: verdict.color }]}>{verdict.text}</Text>
          </View>
          {pointsFor(product, eater).map((point) => (
            <Point key={point} sign="✅" text={point} />
          ))}
          {pointsAgainst(product, eater).map((point) => (
            <Point key={point} sign="❌" text={point} />
          ))}
        </Section>
        <Section title="Valeurs nutritionnelles (portion)">
          <View style={styles.tiles}>
            {values.map(([label, value]) => (
              <View key={label} style={styles.tile}>
                <Text style={styles.value}>{value}</Text>
                <Text variant="caption" color="secondary">
                  {label}
                </Text>
              </View>
            ))}
          </View>
        </Section>
        {nutriScore || novaGroup ? (
          <Section title="Qualité alimentaire">
            <View style={styles.grades}>
              {nutriScore ? (
                <Grade label="Nutri-Score" value={nutriScore.toUpperCase()} color={NUTRI_SCORE_COLORS[nutriScore]} />
              ) : null}
              {novaGroup ? <Grade label="Nova" value={String(novaGroup)} color={NOVA_COLORS[novaGroup]} /> : null}
            </View>
          </Section>
        ) : null}
        <Button variant="outline" label={t('nutrition.close')} onPress={onClose} />
      </ScrollView>
    </PageSheet>
  );
}

/**
 * One line of the verdict's reasons. The caller uses the text itself as the key, so the texts
 * within one list have to differ from each other.
 */
function Point({ sign, text }: { sign: '✅' | '❌'; text: string }) {
  const { isDark } = useTheme();
  // Each pair holds the text colour for the light theme first and for the dark theme second; the
  // sign alone decides between green and red.
  const [light, dark] = sign === '✅' ? ['#15803d', '#4ade80'] : ['#b91c1c', '#fca5a5'];
  return (
    <View style={styles.point}>
      <Text style={styles.pointText}>{sign}</Text>
      <Text style={[styles.pointText, styles.fill, { color: isDark ? dark : light }]}>{text}</Text>
    </View>
  );
}

/**
 * The caller passes the value as ready text, so the letter of one system and the number of the
 * other share the same disc.
 */
function Grade({ label, value, color }: { label: string; value: string; color: string }) {
  return (
    <View style={styles.grade}>
      <Text variant="caption" color="secondary">
        {label}
      </Text>
      <View style={[styles.disc, { backgroundColor: color }]}>
        <Text style={styles.discText}>{value}</Text>
      </View>
    </View>
  );
}

/**
 * Tiles are half the width, so two fill a row; the gap is set between rows only, since a gap
 * between columns would push the second tile onto the next line. The disc is round because its
 * radius, 21, is half of its side, 42. In fill, minWidth 0 lets a long point wrap beside its sign.
 */
const styles = StyleSheet.create({
  fill: { flex: 1, minWidth: 0 },
  page: { gap: 12, padding: spacing.md },
  name: { fontSize: 18, fontWeight: '700' },
  verdict: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderRadius: radius.md },
  verdictIcon: { fontSize: 28, lineHeight: 36 },
  verdictText: { flex: 1, fontSize: 18, fontWeight: '700' },
  point: { flexDirection: 'row', gap: spacing.sm },
  pointText: { fontSize: 15, lineHeight: 21 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  tile: { width: '50%' },
  value: { fontSize: 18, fontWeight: '700' },
  grades: { flexDirection: 'row', gap: spacing.xl },
  grade: { alignItems: 'center', gap: 6 },
  disc: { width: 42, height: 42, alignItems: 'center', justifyContent: 'center', borderRadius: 21 },
  discText: { fontSize: 18, fontWeight: '700', color: '#fff' },
});
