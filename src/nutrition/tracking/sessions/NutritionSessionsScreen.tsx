/*
 * Lists the user's nutrition sessions and lets them open a form for a new one or end the active
 * one. The list, the form's values and the actions all come from useSessions; the components here
 * draw them and hand each edit or press back. The form sits above the list and is mounted only
 * while it is open, yet its values live in the hook and not in the fields.
 */
import { StyleSheet, View } from 'react-native';
import type { NutritionSession } from './records';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { EmptyState } from '@/core/ui/EmptyState';
import { FormPage } from '@/core/ui/FormPage';
import { Labelled, LabelledField } from '@/core/ui/fields/LabelledField';
import { PendingPage } from '@/core/ui/Pending';
import { NumberField } from '@/core/ui/fields/NumberField';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { storedDayText } from '../../shared/days';
import { GOALS, maskedDay, sessionName, type SessionForm } from './sessionForm';
import { useSessions } from './useSessions';

export function NutritionSessionsScreen() {
  const { t } = useTranslation();
  const { sessions, failure, reload, isFormOpen, toggleForm, form, edit, isSaving, create, askToEnd } = useSessions();

  // Covers both loading and a failed load, as long as there is no list. An empty list is truthy
  // and passes, so it reaches the empty state further down.
  if (!sessions) return <PendingPage failure={failure} reload={reload} fallback={t('nutrition.errorGeneric')} />;
  // The header button's key changes with isFormOpen, so React mounts a new button at each toggle
  // instead of relabelling the old one.
  return (
    <FormPage>
      <View style={styles.header}>
        <Text variant="h2" style={styles.grow}>
          🎯 Mes sessions
        </Text>
        <Button key={String(isFormOpen)} variant="ghost" label={isFormOpen ? 'Annuler' : '+ Nouvelle'} onPress={toggleForm} />
      </View>
      <Text color="secondary" style={styles.intro}>
        Chaque session correspond à une période avec des objectifs précis. Créez-en une nouvelle pour commencer un nouveau
        cycle.
      </Text>
      {isFormOpen ? (
        <NewSession
          form={form}
          onEdit={edit}
          endsAnother={sessions.some(({ status }) => status === 'active')}
          isSaving={isSaving}
          onCreate={create}
        />
      ) : null}
      {sessions.length === 0 ? (
        <Section>
          <EmptyState
            icon="🎯"
            text={'Aucune session\nCréez votre première session pour définir vos objectifs nutritionnels'}
          />
        </Section>
      ) : null}
      {sessions.map((session) => (
        <SessionCard key={session.id} session={session} onEnd={() => askToEnd(session.id)} />
      ))}
    </FormPage>
  );
}

interface NewSessionProps {
  form: SessionForm;
  /**
   * Takes just the fields that changed; each input sends its own key, so the receiver has to merge
   * them into the form.
   */
  onEdit: (changes: Partial<SessionForm>) => void;
  /**
   * Controls the warning and nothing else: this form does not end the running session itself.
   */
  endsAnother: boolean;
  isSaving: boolean;
  /**
   * Gets no values, because whoever handles it already holds the form.
   */
  onCreate: () => void;
}

/**
 * A controlled form: each input shows what comes back in the form prop. The typed date goes
 * through maskedDay before it is stored, so the field shows the masked text and not the raw
 * keystrokes. The button isn't held back by empty fields, so any check on the values belongs to
 * onCreate.
 */
function NewSession({ form, onEdit, endsAnother, isSaving, onCreate }: NewSessionProps) {
  return (
    <Section title="Nouvelle session">
      <LabelledField
        label="Titre (optionnel)"
        placeholder="Ex : Printemps 2027, Avant les vacances..."
        value={form.title}
        onChangeText={(title) => onEdit({ title })}
      />
      <Labelled label="Objectif principal">
        <ChoiceChips
          filled
          label="Objectif principal"
          choices={GOALS}
          chosen={form.goal}
          onChoose={(goal) => onEdit({ goal })}
        />
      </Labelled>
      <View style={styles.fields}>
        <View style={styles.grow}>
          <NumberField
            label="Poids cible (kg)"
            placeholder="Ex : 72"
            value={form.targetWeight}
            onChange={(targetWeight) => onEdit({ targetWeight })}
          />
        </View>
        <View style={styles.grow}>
          <NumberField
            whole
            label="Calories/jour"
            placeholder="Ex : 2000"
            value={form.calories}
            onChange={(calories) => onEdit({ calories })}
          />
        </View>
      </View>
      <LabelledField
        label="Date cible (AAAA-MM-JJ)"
        placeholder="Ex : 2027-04-01"
        keyboardType="number-pad"
        value={form.targetDate}
        onChangeText={(typed) => onEdit({ targetDate: maskedDay(typed) })}
      />
      {endsAnother ? (
        <View style={styles.warning}>
          <Text style={styles.warningText}>
            ⚠️ La session en cours sera automatiquement marquée comme terminée.
          </Text>
        </View>
      ) : null}
      <Button label="Créer la session" loading={isSaving} onPress={onCreate} />
    </Section>
  );
}

/**
 * Keyed by plain string, so the compiler does not notice a status that has no entry; the card has
 * to cope with that.
 */
const statuses: Record<string, { label: string; color: string }> = {
  active: { label: 'En cours', color: '#22c55e' },
  completed: { label: 'Terminée', color: '#3b82f6' },
  abandoned: { label: 'Abandonnée', color: '#9ca3af' },
};

/**
 * Shows one session with its start, its status and the targets that were set. The button to end it
 * appears for an active session alone, and onEnd already knows which session is meant.
 */
function SessionCard({ session, onEnd }: { session: NutritionSession; onEnd: () => void }) {
  const { colors } = useTheme();
  const { start_date, status, target_weight_kg, daily_calories, target_date } = session;
  // Undefined for a status outside the table; the badge then shows the raw status, without a tint
  // or colour of its own.
  const known = statuses[status];
  // Unset targets become null and are filtered out, and with none left the row is not drawn. The
  // weight is tested through Number because a text such as '0.0' is truthy, yet should count as no
  // target. Each text is also the React key of its chip; the differing icons keep them apart even
  // when the figures match.
  const targets = [
    Number(target_weight_kg) ? `🎯 ${target_weight_kg} kg` : null,
    daily_calories ? `🔥 ${daily_calories} kcal/j` : null,
    target_date ? `📅 ${storedDayText(target_date, 'shortMonth')}` : null,
  ].filter((target) => target !== null);
  return (
    <Section>
      <View style={styles.header}>
        <View style={styles.grow}>
          <Text style={styles.name}>{sessionName(session)}</Text>
          <Text variant="caption" color="secondary">{`Débutée le ${storedDayText(start_date, 'year')}`}</Text>
        </View>
        <View style={[styles.badge, known && { backgroundColor: `${known.color}20` }]}>
          <Text style={[styles.badgeText, known && { color: known.color }]}>{known?.label ?? status}</Text>
        </View>
      </View>
      {targets.length > 0 ? (
        <View style={styles.targets}>
          {targets.map((target) => (
            <View key={target} style={[styles.badge, { backgroundColor: colors.background }]}>
              <Text style={styles.small}>{target}</Text>
            </View>
          ))}
        </View>
      ) : null}
      {status === 'active' ? <Button variant="outline" label="✅ Terminer cette session" onPress={onEnd} /> : null}
    </Section>
  );
}

/**
 * In grow, minWidth 0 lets a long session name shrink and wrap instead of pushing the badge out of
 * the row. The badge style serves the status and the target chips alike, so a change to it shows
 * in both.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  grow: { flex: 1, minWidth: 0 },
  intro: { fontSize: 14, lineHeight: 20 },
  fields: { flexDirection: 'row', gap: 12 },
  warning: { padding: 12, borderRadius: radius.sm, backgroundColor: '#fef3c7' },
  warningText: { fontSize: 14, lineHeight: 20, color: '#92400e' },
  name: { fontWeight: '700' },
  badge: { paddingHorizontal: 10, paddingVertical: 4, borderRadius: radius.pill },
  badgeText: { fontSize: 13, fontWeight: '600' },
  targets: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  small: { fontSize: 14 },
});
