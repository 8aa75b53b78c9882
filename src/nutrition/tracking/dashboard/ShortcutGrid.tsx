/*
 * Draws the nutrition shortcuts of the dashboard as two titled groups of tiles: three large ones
 * for daily use and a longer list of tools. The grid turns the day's record and the handlers into
 * plain tile descriptions, a section decides how many stand on a line, and the tile itself draws
 * one and carries out its press. A press either hands a route up through onOpen or runs a function
 * of its own, as the room and the scanner do. No state is kept here: counts, badges and the busy
 * mark follow from the props at each render.
 */
import { ActivityIndicator, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { NutritionDashboard } from './records';
import type { SignedInRoutes } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useColumnWidth } from '@/core/ui/AppColumn';
import { Text } from '@/core/ui/Text';

/** Below it, in letters of the usual size, the longest tool needs more than a third of the line. */
const WIDTH_FOR_THREE = 340;

/** The nutrition screens that open without parameters. */
type Shortcut = Exclude<Extract<keyof SignedInRoutes, `Nutrition${string}`>, 'NutritionCoachProfile' | 'NutritionCoachRating'>;

/**
 * The label doubles as the React key inside a section, so two tiles of one section must not share
 * it.
 */
interface Tile {
  icon: string;
  label: string;
  /**
   * A route name is passed to the section's onOpen; a function is called directly, without
   * arguments.
   */
  opens: Shortcut | (() => void);
  /** How much there is of something, in words. */
  count?: string | false | null;
  /**
   * Zero, null and undefined all leave the badge out, as only a truthy number draws it.
   */
  unread?: number | null;
  /**
   * While true, the tile is dimmed, shows a spinner and takes no press.
   */
  busy?: boolean;
}

interface ShortcutGridProps {
  /** Of the day on show; undefined until it is there. */
  record: NutritionDashboard | undefined;
  hasCoach: boolean;
  supplementsTaken: number;
  onOpen: (route: Shortcut) => void;
  onOpenRoom: () => void;
  /**
   * Makes the room's tile busy, so that a second press cannot call onOpenRoom again in the
   * meantime.
   */
  isRoomOpening: boolean;
  onScan: () => void;
}

export function ShortcutGrid(props: ShortcutGridProps) {
  const { record, hasCoach, supplementsTaken, onOpen, onOpenRoom, isRoomOpening, onScan } = props;
  // Both are undefined until the record is there, and are then treated like zero: no count at all,
  // where 3 meals would give "3 repas".
  const meals = record?.today_stats?.meal_count;
  const activities = record?.today_activities?.length;

  const everyDay: Tile[] = [
    { icon: '🍽️', label: 'Journal', opens: 'NutritionMealLog', count: meals ? `${meals} repas` : null },
    { icon: '🤖', label: 'Coach IA', opens: 'NutritionChat', unread: record?.unread_messages },
    { icon: '📊', label: 'Stats', opens: 'NutritionStats' },
  ];
  // The first tile leads to the coach's notes or to the selection of a coach, depending on
  // hasCoach. Its badge follows the record alone.
  const tools: Tile[] = [
    {
      icon: '👨‍⚕️',
      label: 'Mon coach',
      opens: hasCoach ? 'NutritionCoachNotes' : 'NutritionCoachSelection',
      unread: record?.unread_coach_notes,
    },
    { icon: '🔬', label: 'Analyses', opens: 'NutritionBloodAnalysis' },
    { icon: '🏃', label: 'Activités', opens: 'NutritionCheckIn', count: activities ? `${activities} ce jour` : null },
    { icon: '📸', label: 'Photos', opens: 'NutritionBodyPhoto' },
    { icon: '🍵', label: 'Boissons', opens: 'NutritionDrinks' },
    { icon: '🍽️', label: 'Plan régime', opens: 'NutritionDietPlan' },
    { icon: '💬', label: 'Salon', opens: onOpenRoom, busy: isRoomOpening },
    { icon: '🥦', label: 'Aliments', opens: 'NutritionFoodDatabase' },
    { icon: '🧭', label: 'Boussole', opens: 'NutritionBoussoleSante' },
    {
      icon: '💊',
      label: 'Suppléments',
      opens: 'NutritionSupplements',
      count: supplementsTaken > 0 && `${supplementsTaken} pris`,
    },
    { icon: '🩺', label: 'Docteur', opens: 'NutritionDoctor' },
    { icon: '🔍', label: 'Scanner', opens: onScan },
  ];

  return (
    <View style={styles.grid}>
      <Section title="Au quotidien" tiles={everyDay} isLarge onOpen={onOpen} />
      <Section title="Mes outils" tiles={tools} onOpen={onOpen} />
    </View>
  );
}

interface SectionProps {
  title: string;
  tiles: Tile[];
  /**
   * Larger tiles, which also stay three to a line however narrow the column is.
   */
  isLarge?: boolean;
  onOpen: (route: Shortcut) => void;
}

function Section({ title, tiles, isLarge = false, onOpen }: SectionProps) {
  const { fontScale: chosenScale } = useTheme();
  const { fontScale } = useWindowDimensions();
  // The window's scale and the theme's scale multiply, so the width needed for three tiles grows
  // with both: 340 when both are 1, 442 with 1.3 and 1, about 530 with 1.3 and 1.2. A column below
  // that gets two tiles to a line, unless the section is large.
  const isNarrow = useColumnWidth() < WIDTH_FOR_THREE * fontScale * chosenScale;
  return (
    <>
      <Text color="secondary" accessibilityRole="header" style={styles.caption}>
        {title}
      </Text>
      <View style={styles.tiles}>
        {tiles.map((tile) => (
          <View key={tile.label} style={[styles.cell, isNarrow && !isLarge && styles.wideCell]}>
            <ShortcutTile tile={tile} isLarge={isLarge} onOpen={onOpen} />
          </View>
        ))}
      </View>
    </>
  );
}

/**
 * The spoken label joins name, count and unread number and drops the empty ones, so that "Coach
 * IA" with two messages is read as "Coach IA, 2" and the emoji is left out.
 */
function ShortcutTile({ tile, isLarge, onOpen }: { tile: Tile; isLarge: boolean; onOpen: SectionProps['onOpen'] }) {
  const { colors } = useTheme();
  const { icon, label, opens, count, unread, busy = false } = tile;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={[label, count, unread].filter(Boolean).join(', ')}
      accessibilityState={{ disabled: busy, busy }}
      disabled={busy}
      onPress={() => (typeof opens === 'function' ? opens() : onOpen(opens))}
      style={({ pressed }) => [
        styles.tile,
        isLarge && styles.largeTile,
        { backgroundColor: colors.surface, opacity: pressed || busy ? 0.6 : 1 },
      ]}
    >
      <Text style={isLarge ? styles.largeIcon : styles.icon}>{icon}</Text>
      <Text numberOfLines={2} style={styles.label}>
        {label}
      </Text>
      {busy ? <ActivityIndicator size="small" color={colors.primary} /> : null}
      {count ? (
        <Text color="link" numberOfLines={1} style={styles.count}>
          {count}
        </Text>
      ) : null}
      {unread ? (
        <View style={[styles.unread, { backgroundColor: colors.danger }]}>
          <Text style={styles.unreadText}>{String(unread)}</Text>
        </View>
      ) : null}
    </Pressable>
  );
}

/**
 * The negative margin of the tiles takes back the outer padding of the cells, which keeps the
 * outer tiles in line with the captions. In the style list wideCell has to come after cell, or its
 * 50% would not win.
 */
const styles = StyleSheet.create({
  grid: { gap: spacing.sm },
  caption: { fontSize: 12, fontWeight: '700', textTransform: 'uppercase', marginTop: spacing.xs },
  // The cells make the gaps, so that they share a line evenly whatever its width.
  tiles: { flexDirection: 'row', flexWrap: 'wrap', margin: -spacing.xs },
  cell: { width: '33.333%', padding: spacing.xs },
  wideCell: { width: '50%' },
  tile: {
    flexGrow: 1,
    minHeight: 84,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    paddingVertical: spacing.sm,
    borderRadius: radius.md,
  },
  largeTile: { minHeight: 100 },
  icon: { fontSize: 24, lineHeight: 30 },
  largeIcon: { fontSize: 28, lineHeight: 34 },
  label: { fontSize: 13, fontWeight: '600', textAlign: 'center' },
  count: { fontSize: 11, fontWeight: '600' },
  unread: { minWidth: 20, alignItems: 'center', paddingHorizontal: 6, borderRadius: radius.pill },
  unreadText: { fontSize: 12, fontWeight: '700', color: '#fff' },
});
