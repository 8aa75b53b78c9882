import { Pressable, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { ENERGY_LEVELS, SLEEP_HOURS, STEPS_RANGES, type CheckInForm } from './checkInForm';

interface CheckInFieldsProps {
  form: CheckInForm;
  onEdit: (changes: Partial<CheckInForm>) => void;
  isSaving: boolean;
  onSave: () => void;
}

/** A second press on what is chosen takes it back. */
const toggled = <Value,>(chosen: Value | null, value: Value): Value | null => (chosen === value ? null : value);

export function CheckInFields({ form, onEdit, isSaving, onSave }: CheckInFieldsProps) {
  return (
    <>
      <Section title="Poids ce matin (kg)">
        <TextField
          accessibilityLabel="Poids ce matin (kg)"
          keyboardType="decimal-pad"
          placeholder="ex: 72.5"
          value={form.weight}
          onChangeText={(weight) => onEdit({ weight })}
          style={styles.weight}
        />
      </Section>
      <Section title="Énergie ressentie">
        <EnergyChoice energy={form.energy} onChoose={(energy) => onEdit({ energy })} />
      </Section>
      <Section title="🦶 Nombre de pas">
        <ChoiceChips
          filled
          label="Nombre de pas"
          choices={STEPS_RANGES}
          chosen={form.stepsRange}
          onChoose={(range) => onEdit({ stepsRange: toggled<string>(form.stepsRange, range) })}
        />
      </Section>
      <Section title="🍵 Boisson naturelle du matin">
        <MorningDrink taken={form.morningDrink} onChoose={(morningDrink) => onEdit({ morningDrink })} />
      </Section>
      <Section title="😴 Heures de sommeil cette nuit">
        <ChoiceChips
          filled
          label="Heures de sommeil cette nuit"
          choices={SLEEP_HOURS}
          chosen={form.sleep}
          onChoose={(hours) => onEdit({ sleep: toggled(form.sleep, hours) })}
        />
      </Section>
      <Section title="Notes libres">
        <TextField
          multiline
          accessibilityLabel="Notes libres"
          placeholder="Comment vous sentez-vous ?"
          value={form.notes}
          onChangeText={(notes) => onEdit({ notes })}
        />
      </Section>
      <Button label="Enregistrer le check-in" loading={isSaving} onPress={onSave} />
    </>
  );
}

function EnergyChoice({ energy, onChoose }: { energy: number; onChoose: (energy: number) => void }) {
  const { colors } = useTheme();
  return (
    <>
      <View role="radiogroup" aria-label="Énergie ressentie" style={styles.levels}>
        {ENERGY_LEVELS.map((label, index) => {
          const isChosen = index + 1 === energy;
          return (
            <Pressable
              key={label}
              role="radio"
              aria-checked={isChosen}
              aria-label={label}
              onPress={() => onChoose(index + 1)}
              style={[styles.level, { backgroundColor: isChosen ? colors.primary : colors.background }]}
            >
              <Text style={styles.emoji}>{label.split(' ')[0]}</Text>
            </Pressable>
          );
        })}
      </View>
      <Text color="secondary" style={styles.chosenLevel}>
        {ENERGY_LEVELS[energy - 1] ?? ''}
      </Text>
    </>
  );
}

const drinkAnswers = [
  { taken: true, label: '✅ Oui, prise', background: '#dcfce7', border: '#22c55e', ink: '#16a34a' },
  { taken: false, label: '❌ Pas encore', background: '#fee2e2', border: '#ef4444', ink: '#dc2626' },
];

function MorningDrink({ taken, onChoose }: { taken: boolean | null; onChoose: (taken: boolean | null) => void }) {
  const { colors } = useTheme();
  return (
    <View role="radiogroup" aria-label="Boisson naturelle du matin" style={styles.answers}>
      {drinkAnswers.map((answer) => {
        const isChosen = answer.taken === taken;
        return (
          <Pressable
            key={answer.label}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onChoose(toggled(taken, answer.taken))}
            style={[
              styles.answer,
              isChosen
                ? { backgroundColor: answer.background, borderColor: answer.border }
                : { backgroundColor: colors.background, borderColor: colors.border },
            ]}
          >
            <Text style={[styles.answerText, isChosen && { color: answer.ink }]}>{answer.label}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  weight: { textAlign: 'center', fontSize: 20, fontWeight: '600' },
  levels: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing.xs },
  level: { flex: 1, maxWidth: 52, aspectRatio: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 26 },
  emoji: { fontSize: 24, lineHeight: 30 },
  chosenLevel: { textAlign: 'center' },
  answers: { flexDirection: 'row', gap: spacing.sm },
  answer: {
    flex: 1,
    minWidth: 0,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing.sm,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  answerText: { fontSize: 14, fontWeight: '600', textAlign: 'center' },
});
