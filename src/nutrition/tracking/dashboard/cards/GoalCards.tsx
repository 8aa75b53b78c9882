/*
 * Draws the dashboard's cards about the goal and the next thing to do: the streak message, the
 * offer to find a coach, the pace towards a target weight, the reminder to weigh in and the active
 * programme. They fetch and keep nothing; values come in as props, and a press goes back through
 * onPress. Only the coach card can hide itself, the others show whenever they are rendered. The
 * pace card makes the one larger choice, between a plain and a warning look.
 */
import { StyleSheet, View } from 'react-native';
import type { NutritionProfile } from '../../../records/profile/records';
import type { PaceInfo } from '../records';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Forward } from '@/core/ui/Forward';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { storedDayText } from '../../../shared/days';
import { challengeMessage } from './cardRules';

/**
 * Takes a whole profile but reads only the streak. A missing streak counts as week 0 and gives the
 * starting message.
 */
export function ChallengeBanner({ progressive_streak_days: weeks }: NutritionProfile) {
  return (
    <View style={styles.challenge}>
      <Text style={styles.challengeText}>{challengeMessage(weeks)}</Text>
    </View>
  );
}

/** Keeps its place while it is not yet known whether somebody has a coach. */
export function FindCoachCard({ isShown, onPress }: { isShown: boolean; onPress: () => void }) {
  // Opacity alone would leave an unseen card that can still be pressed and read out, so it is also
  // disabled and hidden from screen readers. All three depend on isShown and have to change
  // together.
  return (
    <View aria-hidden={!isShown} style={!isShown && styles.hidden}>
      <Card disabled={!isShown} onPress={onPress} style={[styles.row, styles.coach]}>
        <Text aria-hidden style={styles.icon}>
          👨‍⚕️
        </Text>
        <View style={styles.grow}>
          <Text style={[styles.bold, styles.white]}>Trouver un coach</Text>
          <Text style={[styles.small, styles.white, styles.faint]}>
            Un accompagnement personnalisé pour atteindre vos objectifs
          </Text>
        </View>
        <Forward style={[styles.icon, styles.white]} />
      </Card>
    </View>
  );
}

/**
 * The warning box appears for an unsafe pace or whenever a warning text came along, but only an
 * unsafe pace turns the edge red. An unsafe pace without a text, or with an empty one, gets the
 * translated sentence. The minus is written in front of the deficit, which is therefore expected
 * to be positive: 500 reads "−500".
 */
export function PaceCard({ pace }: { pace: PaceInfo }) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  // Only a literal true counts, so a missing flag leaves the card plain.
  const isUnsafe = pace.unsafe === true;
  return (
    <Card style={[styles.pace, { borderStartColor: isUnsafe ? '#dc2626' : colors.primary }]}>
      <Text style={styles.bold}>{`🎯 Objectif ${pace.target_weight_kg} kg`}</Text>
      <View style={styles.row}>
        <Figure value={`−${pace.daily_deficit_kcal}`} label="kcal/jour" color={colors.primary} />
        <Figure value={pace.kg_to_lose} label="kg à perdre" />
        <Figure value={pace.days_remaining} label="jours restants" />
      </View>
      <Text color="secondary" style={styles.small}>{`Objectif : ${storedDayText(pace.target_date, 'month')}`}</Text>
      {isUnsafe || pace.warning ? (
        <View style={styles.warning}>
          <Text style={styles.warningText}>{`⚠️ ${pace.warning || t('apiErrors.paceUnsafe')}`}</Text>
        </View>
      ) : null}
    </Card>
  );
}

/**
 * The figures share the row equally whatever the length of their numbers. Without a colour the
 * value keeps the usual one of Text.
 */
function Figure({ value, label, color }: { value: string | number; label: string; color?: string }) {
  return (
    <View style={styles.figure}>
      <Text style={[styles.bold, color ? { color } : undefined]}>{String(value)}</Text>
      <Text variant="caption" color="secondary" style={styles.centred}>
        {label}
      </Text>
    </View>
  );
}

/**
 * The "22" added to the primary colour is its alpha in hex, 34 of 255 or about 13 %, which gives a
 * light tint. This works only while the theme states that colour as six hex digits; a name or
 * rgb() would make an invalid colour.
 */
export function WeighInCard({ onPress }: { onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Card
      onPress={onPress}
      style={[styles.row, { backgroundColor: `${colors.primary}22`, borderColor: colors.primary }]}
    >
      <Text aria-hidden style={styles.icon}>
        ⚖️
      </Text>
      <View style={styles.grow}>
        <Text style={styles.bold}>Pensez à vous peser cette semaine</Text>
        <Text color="secondary" style={styles.small}>
          Enregistrez votre poids dans le check-in
        </Text>
      </View>
      <Forward arrow style={{ color: colors.primary }} />
    </Card>
  );
}

/**
 * The text takes all the room that is left, which keeps the arrow at the end of the row for short
 * and long titles.
 */
export function ProgramCard({ title, onPress }: { title: string; onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Card onPress={onPress} style={styles.row}>
      <View style={styles.grow}>
        <Text variant="caption" color="link">
          Programme actif
        </Text>
        <Text style={styles.bold}>{title}</Text>
      </View>
      <Forward arrow style={{ color: colors.primary }} />
    </Card>
  );
}

/**
 * The challenge, coach and warning boxes have fixed backgrounds and so fix their text colours too;
 * a text colour from the theme might not be readable on them.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1, minWidth: 0 },
  small: { fontSize: 14 },
  bold: { fontWeight: '700' },
  centred: { textAlign: 'center' },
  icon: { fontSize: 26 },
  challenge: { padding: 12, borderRadius: radius.md, backgroundColor: '#FFF8E1' },
  challengeText: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: '#7B4F00' },
  hidden: { opacity: 0 },
  coach: { borderWidth: 0, backgroundColor: '#6366f1' },
  white: { color: '#fff' },
  faint: { opacity: 0.85 },
  pace: { gap: spacing.sm, borderStartWidth: 3 },
  figure: { flex: 1, alignItems: 'center' },
  warning: { padding: 10, borderRadius: radius.sm, backgroundColor: '#fef2f2' },
  warningText: { fontSize: 14, lineHeight: 20, fontWeight: '700', color: '#b91c1c' },
});
