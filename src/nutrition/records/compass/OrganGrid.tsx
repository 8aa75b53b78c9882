/*
 * Draws the start page of the compass: a short introduction, the organs as cards two to a row, and
 * the sources. It loads nothing and keeps no state; organs, priorities and a possible retry all
 * come in as props. A card counts as a priority when its organ's key is in the given set, and a
 * tap passes the whole organ back.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import type { BoussoleOrgan } from './records';
import { radius, spacing } from '@/core/theme/scales';
import { Card } from '@/core/ui/Card';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Text } from '@/core/ui/Text';
import { SourcesBox } from './marks';
import { useCompassPalette } from './palette';

/**
 * Failure and organs are independent: a retry may come together with organs, and then the message
 * stands above the cards.
 */
interface OrganGridProps {
  organs: readonly BoussoleOrgan[];
  /**
   * Organ keys, tested against organ.key. They have to be spelled as in the table of deficiencies,
   * since a key that matches no organ just marks nothing.
   */
  priority: ReadonlySet<string>;
  /** Set when the organs could not be loaded. */
  onRetry?: () => unknown;
  /**
   * Gets the organ and not its key, so the caller can show it at once without a search or another
   * load.
   */
  onChoose: (organ: BoussoleOrgan) => void;
}

/**
 * The order of the organs is kept as given; a priority organ is marked but not moved to the front.
 */
export function OrganGrid({ organs, priority, onRetry, onChoose }: OrganGridProps) {
  // The sources go in as one string joined by line breaks, because SourcesBox takes a string and
  // puts it into a single Text.
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <Text color="secondary" style={styles.intro}>
        Découvrez l'impact des aliments sur chaque organe ou système, avec les interactions croisées (un aliment peut être
        bénéfique pour le cerveau et à limiter pour le côlon).
      </Text>
      {onRetry ? <LoadFailure compact message="Chargement impossible." onRetry={onRetry} /> : null}
      <View style={styles.grid}>
        {organs.map((organ) => (
          <OrganCard key={organ.key} organ={organ} isPriority={priority.has(organ.key)} onPress={() => onChoose(organ)} />
        ))}
      </View>
      <SourcesBox>
        {[
          '🔬 Sources scientifiques',
          'Toutes les données sont issues de publications peer-reviewed : ANSES, INSERM, EFSA NDA Panel, Cochrane Reviews, IARC/CIRC, PubMed (méta-analyses 2010–2024), Monash University (FODMAP), PNNS 2017.',
          'Ces informations ne remplacent pas un avis médical personnalisé.',
        ].join('\n')}
      </SourcesBox>
    </ScrollView>
  );
}

/**
 * Priority shows in two ways, an amber border and a badge with words, so it does not hang on
 * colour alone. Name and emoji are drawn in any case, the description just when there is one.
 */
function OrganCard({ organ, isPriority, onPress }: { organ: BoussoleOrgan; isPriority: boolean; onPress: () => void }) {
  const palette = useCompassPalette();
  // The false that comes out when isPriority is not set is ignored in a style array, so other
  // cards keep the border that Card gives them.
  return (
    <Card onPress={onPress} style={[styles.card, isPriority && { borderWidth: 2, borderColor: palette.warn }]}>
      {isPriority ? (
        <Text style={[styles.priority, { color: palette.warn, backgroundColor: palette.warnBg }]}>🎯 Priorité santé</Text>
      ) : null}
      <Text aria-hidden style={styles.sign}>
        {organ.emoji}
      </Text>
      <Text style={styles.name}>{organ.label_fr}</Text>
      {organ.description_fr ? (
        <Text color="secondary" numberOfLines={2} style={styles.description}>
          {organ.description_fr}
        </Text>
      ) : null}
    </Card>
  );
}

/**
 * In a row 320 wide, a card starts at 144 (45%). Two and the gap of 12 take 300, a third would not
 * fit, and both grow to 154. A card alone in its row stops at 156.8 (49%) instead of filling it.
 * The priority badge hides its overflow so that the rounded corners cut its ground.
 */
const styles = StyleSheet.create({
  page: { gap: spacing.md, padding: spacing.md, paddingBottom: spacing.xl },
  intro: { fontSize: 14, lineHeight: 20 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  // Two in a row, on the narrowest phone too; an odd last one keeps its half.
  card: { flexBasis: '45%', flexGrow: 1, maxWidth: '49%', alignItems: 'center', gap: spacing.xs, paddingHorizontal: 6 },
  priority: {
    overflow: 'hidden',
    paddingHorizontal: spacing.sm,
    paddingVertical: 2,
    borderRadius: radius.pill,
    fontSize: 11,
    fontWeight: '700',
  },
  sign: { fontSize: 36 },
  name: { fontSize: 15, fontWeight: '700', textAlign: 'center' },
  description: { fontSize: 12, lineHeight: 16, textAlign: 'center' },
});
