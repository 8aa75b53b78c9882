/*
 * Shows the day's health indicators as a sideways row of cards with arrows and dots beneath it.
 * The record is turned into gauges and judged values by the rules, and the cards only draw them.
 * The current page is set from two sides: scrolling by hand reports the first card in view, while
 * a press on the pager sets the page at once and scrolls there. A time kept in a ref makes the
 * reports wait until that scrolling is over, so that they do not replace the chosen page.
 */
import { useRef, useState, type ReactElement } from 'react';
import { FlatList, Pressable, StyleSheet, View, type ViewStyle, type ViewToken } from 'react-native';
import type { NutritionDashboard } from '../records';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { pagerStyle } from '@/platform/layout/pagerStyle';
import { InfoButton } from '../../../shared/InfoButton';
import { macroTargets } from '../macros';
import { GlycemiaCard, MacrosCard, MicronutrientsCard, QualityCard } from './IndicatorCards';
import { glycemiaOf, macroGauges, micronutrientGauges } from './indicatorRules';

const CARD_WIDTH = 185;
const GAP = 8;
/**
 * The distance from the start of one card to the next, 193, so page 2 lies at 386. It holds only
 * while the card style and the gap of the row use the same two constants.
 */
const CAROUSEL_PAGE_STEP = CARD_WIDTH + GAP;
/**
 * In the order of the cards. The number of dots and the last page follow from its length, and the
 * colours serve as keys of the dots, so no two may be equal.
 */
const CAROUSEL_PAGE_COLORS = ['#3b82f6', '#10b981', '#8b5cf6', '#f59e0b'] as const;
const LAST_PAGE = CAROUSEL_PAGE_COLORS.length - 1;
/** A card counts as reached once it is nearer than the one before it. */
const viewability = { itemVisiblePercentThreshold: 57 };
/**
 * How long after a press on the pager the row's own reports are ignored.
 */
const SCROLLING_MS = 800;

interface HealthIndicatorsProps {
  record: NutritionDashboard;
  /**
   * At zero or below there is nothing to measure against, and the macros card is left out.
   */
  calorieTarget: number;
}

export function HealthIndicators({ record, calorieTarget }: HealthIndicatorsProps) {
  const { today_stats: stats, glycemic_summary: glycemia, profile } = record;
  const rightToLeft = useRightToLeft();
  const list = useRef<FlatList<ReactElement>>(null);
  const [page, setPage] = useState(0);
  // Near the end the row stops before the page that was asked for.
  const scrollingUntil = useRef(0);
  // FlatList does not accept another onViewableItemsChanged once it is mounted, so the function is
  // made once and kept in state. It sees the values of the first render only, and may therefore
  // use nothing but the ref and setPage, which stay the same.
  const [onView] = useState(() => ({ viewableItems }: { viewableItems: ViewToken[] }) => {
    // With no card far enough in view there is no index, and the page stays as it was.
    const first = viewableItems[0]?.index;
    if (typeof first === 'number' && Date.now() > scrollingUntil.current) setPage(first);
  });

  // The target is held within the pages, so -1 becomes 0 and 4 becomes 3, which scrolls to 579.
  // The time has to be set before the scrolling starts, or its first reports could already change
  // the page.
  function open(target: number): void {
    const next = Math.min(LAST_PAGE, Math.max(0, target));
    scrollingUntil.current = Date.now() + SCROLLING_MS;
    list.current?.scrollToOffset({ offset: next * CAROUSEL_PAGE_STEP, animated: true });
    setPage(next);
  }

  const [macros, glycemiaColor, micros, quality] = CAROUSEL_PAGE_COLORS;
  const nutrients = micronutrientGauges(stats);
  // Cards without data are null and are filtered out, so that the list keeps no empty place for
  // them. The keys given here are the ones keyExtractor reads.
  const cards = [
    stats && calorieTarget > 0 ? (
      <MacrosCard key="macros" color={macros} gauges={macroGauges(stats, calorieTarget, macroTargets(profile))} />
    ) : null,
    <GlycemiaCard key="glycemia" color={glycemiaColor} glycemia={glycemiaOf(glycemia)} />,
    nutrients.length > 0 ? <MicronutrientsCard key="micros" color={micros} gauges={nutrients} /> : null,
    <QualityCard key="quality" color={quality} score={glycemia?.avg_anti_inflammatory} />,
  ].filter((card) => card !== null);

  // The row may keep its direction where the page around it is turned; the pager goes with the row.
  const [back, forward] = rightToLeft && pagerStyle.direction !== 'ltr' ? ['›', '‹'] : ['‹', '›'];
  // The row and the pager share pagerStyle, and so run in the same direction. With rightToLeft on,
  // the content of a card is turned by itself, whatever the row does.
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Text color="secondary" accessibilityRole="header" style={styles.title}>
          📊 Mes indicateurs santé journaliers
        </Text>
        <InfoButton
          title="Indicateurs santé"
          message={
            'Ces indicateurs sont calculés à partir de vos repas analysés et de votre dernier bilan sanguin.\n\n• Niveaux 1-2 : macros et glycémie du jour\n• Niveau 3 : micronutriments vs AJR\n• Niveau 4 : qualité et inflammation\n\nCes données sont informatives et ne remplacent pas un avis médical.'
          }
        />
      </View>
      <FlatList
        ref={list}
        horizontal
        data={cards}
        keyExtractor={({ key }) => String(key)}
        renderItem={({ item }) => <View style={[styles.card, rightToLeft && turned]}>{item}</View>}
        showsHorizontalScrollIndicator={false}
        viewabilityConfig={viewability}
        onViewableItemsChanged={onView}
        style={[styles.row, pagerStyle]}
        contentContainerStyle={styles.cards}
      />
      <View style={[styles.pager, pagerStyle]}>
        <PagerArrow
          label="Indicateur précédent"
          sign={back}
          color={CAROUSEL_PAGE_COLORS[Math.max(0, page - 1)]!}
          atEnd={page === 0}
          onPress={() => open(page - 1)}
        />
        {CAROUSEL_PAGE_COLORS.map((color, index) => (
          <Pressable
            key={color}
            accessibilityRole="button"
            accessibilityLabel={`Niveau ${index + 1}`}
            accessibilityState={{ selected: index === page }}
            aria-current={index === page}
            hitSlop={10}
            onPress={() => open(index)}
            style={[styles.dot, { backgroundColor: color }, index === page ? styles.currentDot : styles.otherDot]}
          />
        ))}
        <PagerArrow
          label="Indicateur suivant"
          sign={forward}
          color={CAROUSEL_PAGE_COLORS[Math.min(LAST_PAGE, page + 1)]!}
          atEnd={page === LAST_PAGE}
          onPress={() => open(page + 1)}
        />
      </View>
    </View>
  );
}

interface PagerArrowProps {
  label: string;
  sign: string | undefined;
  /**
   * Of the page the arrow leads to; at either end, of the current page.
   */
  color: string;
  /**
   * Only fades the sign. A press still reaches open, which stays on the same page.
   */
  atEnd: boolean;
  onPress: () => void;
}

function PagerArrow({ label, sign, color, atEnd, onPress }: PagerArrowProps) {
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={label} hitSlop={10} onPress={onPress} style={styles.arrow}>
      <Text style={[styles.sign, { color, opacity: atEnd ? 0.2 : 0.7 }]}>{sign}</Text>
    </Pressable>
  );
}

/** In a style sheet the browser's toolkit complains about it. */
const turned: ViewStyle = { direction: 'rtl' };

/**
 * The row's negative margin and the padding of its content are the same size, so cards scroll to
 * the edge of the screen while the first one starts in line with the page.
 */
const styles = StyleSheet.create({
  section: { gap: spacing.sm },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing.sm },
  title: { flex: 1, fontSize: 12, fontWeight: '700', textTransform: 'uppercase' },
  // Over the whole width of the screen, past the page's own margins.
  row: { marginHorizontal: -spacing.md, flexGrow: 0 },
  cards: { paddingHorizontal: spacing.md, gap: GAP },
  card: { width: CARD_WIDTH },
  pager: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  arrow: { paddingHorizontal: spacing.sm },
  sign: { fontSize: 22, lineHeight: 26, fontWeight: '700' },
  dot: { height: 6, borderRadius: 3 },
  currentDot: { width: 16 },
  otherDot: { width: 6, opacity: 0.35 },
});
