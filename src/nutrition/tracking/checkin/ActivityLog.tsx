/*
 * Shows the activities of one day below a form that adds to them, and ends with totals for each
 * type of activity. useActivities holds the data and the draft: its `adding` part is spread into
 * the form, and a press on a row's cross goes back to it through askToRemove. The components here
 * keep no state of their own.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import type { ActivityEntry } from './records';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { EmptyState } from '@/core/ui/EmptyState';
import { ListRow } from '@/core/ui/ListRow';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { judgementColors } from '../../shared/judgement';
import { TipBox } from '../../shared/TipBox';
import { ACTIVITY_GROUPS, activityLabel, activityTotals, durationText, isFromPedometer } from './activityRules';
import { useActivities } from './useActivities';

/**
 * The parts are decided independently, not by one switch. A failure can stand above a list that
 * the hook still holds, and the loading sign needs both to be absent. The empty note waits for a
 * loaded list of length 0, since a missing list gives undefined there. The totals come from
 * `week`, so they can show while the day itself is empty.
 */
export function ActivityLog({ day, isToday }: { day: string; isToday: boolean }) {
  const { t } = useTranslation();
  const { activities, failure, reload, week, adding, feedback, askToRemove } = useActivities(day);
  const totals = activityTotals(week);
  return (
    <>
      <NewActivity {...adding} feedback={feedback} />
      {failure ? (
        <LoadFailure compact failure={failure} fallback={t('nutrition.errorGeneric')} onRetry={reload} />
      ) : null}
      {activities?.map((activity) => (
        <ActivityRow key={activity.id} activity={activity} onRemove={() => askToRemove(activity.id)} />
      ))}
      {activities?.length === 0 ? (
        <EmptyState icon="🛋️" text={`Aucune activité enregistrée ${isToday ? "aujourd'hui" : 'ce jour-là'}`} />
      ) : null}
      {!activities && !failure ? <Loading /> : null}
      {totals.length > 0 ? (
        <Section title="📊 Résumé 7 derniers jours">
          {totals.map(({ type, label, duration }) => (
            <View key={type} style={styles.total}>
              <Text style={styles.totalLabel}>{label}</Text>
              <Text style={styles.bold}>{duration}</Text>
            </View>
          ))}
        </Section>
      ) : null}
    </>
  );
}

/**
 * Derived from the hook, so that a value added to `adding` reaches the form without a second list
 * to keep in step.
 */
type NewActivityProps = ReturnType<typeof useActivities>['adding'] & { feedback: string | null };

/**
 * Every group of chips gets the same `type`, so there is one choice across all groups, and
 * choosing in one group replaces what was chosen in another. The duration stays text, and any text
 * but an empty one enables the button.
 */
function NewActivity({ type, setType, duration, setDuration, notes, setNotes, isAdding, add, feedback }: NewActivityProps) {
  return (
    <Section title="Ajouter une activité">
      {ACTIVITY_GROUPS.map(({ title, types }) => (
        <View key={title} style={styles.group}>
          <Text variant="caption" color="secondary" style={styles.bold}>
            {title}
          </Text>
          <ChoiceChips filled label={title} choices={types} chosen={type} onChoose={setType} />
        </View>
      ))}
      <TextField
        keyboardType="number-pad"
        returnKeyType="done"
        placeholder="Durée en minutes (ex: 30)"
        value={duration}
        onChangeText={setDuration}
      />
      <TextField placeholder="Notes (optionnel)" value={notes} onChangeText={setNotes} />
      <Button label="Ajouter" disabled={duration === ''} loading={isAdding} onPress={add} />
      {feedback ? <TipBox text={feedback} /> : null}
    </Section>
  );
}

/**
 * An entry from the pedometer gets no cross. For the others the label is part of the button's
 * spoken name, so that a screen reader can tell the crosses of several rows apart.
 */
function ActivityRow({ activity, onRemove }: { activity: ActivityEntry; onRemove: () => void }) {
  const { t } = useTranslation();
  const label = activityLabel(activity);
  return (
    <ListRow
      title={label}
      detail={activity.notes}
      detailLines={6}
      end={
        <Text color="link" style={styles.bold}>
          {durationText(activity.duration_minutes)}
        </Text>
      }
      action={
        isFromPedometer(activity) ? null : (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${t('nutrition.delete')} ${label}`}
            hitSlop={8}
            onPress={onRemove}
            style={styles.remove}
          >
            <Text style={styles.cross}>✕</Text>
          </Pressable>
        )
      }
    />
  );
}

/**
 * The cross has a box of 32 by 44; with the hitSlop of 8 on each side it takes presses on 48 by
 * 60.
 */
const styles = StyleSheet.create({
  group: { gap: spacing.sm },
  bold: { fontWeight: '700' },
  total: { flexDirection: 'row', gap: spacing.sm },
  totalLabel: { flex: 1, minWidth: 0 },
  remove: { width: 32, height: 44, alignItems: 'center', justifyContent: 'center' },
  cross: { fontSize: 18, color: judgementColors.poor },
});
