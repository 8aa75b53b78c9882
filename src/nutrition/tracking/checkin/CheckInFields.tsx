/*
 * Draws the check-in form for one day. The values live in useCheckIn: each field hands `edit` only
 * the part it changes, and the button calls `save`. Steps, morning drink and sleep can be taken
 * back to null by a second press, while the energy level is passed on just as it was pressed.
 */
import { StyleSheet } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { ChoiceChips } from '@/core/ui/fields/ChoiceChips';
import { ChoiceGroup } from '@/core/ui/fields/ChoiceGroup';
import { ChoiceTiles, type Tile } from '@/core/ui/fields/ChoiceTiles';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { ENERGY_LEVELS, SLEEP_HOURS, STEPS_RANGES } from './checkInForm';
import { type CheckIns, useCheckIn } from './useCheckIn';

/** A second press on what is chosen takes it back. */
const toggled = <Value,>(chosen: Value | null, value: Value): Value | null => (chosen === value ? null : value);

/** Each day has fields of its own. */
export function CheckInFields({ day, checkIns }: { day: string; checkIns: CheckIns }) {
  const { form, edit, isSaving, save } = useCheckIn(day, checkIns);
  return (
    <>
      <Section title="Poids ce matin (kg)">
        <TextField
          accessibilityLabel="Poids ce matin (kg)"
          keyboardType="decimal-pad"
          placeholder="ex: 72.5"
          value={form.weight}
          onChangeText={(weight) => edit({ weight })}
          style={styles.weight}
        />
      </Section>
      <Section title="Énergie ressentie">
        <EnergyChoice energy={form.energy} onChoose={(energy) => edit({ energy })} />
      </Section>
      <Section title="🦶 Nombre de pas">
        <ChoiceChips
          filled
          label="Nombre de pas"
          choices={STEPS_RANGES}
          chosen={form.stepsRange}
          onChoose={(range) => edit({ stepsRange: toggled<string>(form.stepsRange, range) })}
        />
      </Section>
      <Section title="🍵 Boisson naturelle du matin">
        <ChoiceTiles
          label="Boisson naturelle du matin"
          choices={drinkAnswers}
          chosen={form.morningDrink === null ? null : form.morningDrink ? 'yes' : 'no'}
          onChoose={(answer) => edit({ morningDrink: toggled(form.morningDrink, answer === 'yes') })}
        />
      </Section>
      <Section title="😴 Heures de sommeil cette nuit">
        <ChoiceChips
          filled
          label="Heures de sommeil cette nuit"
          choices={SLEEP_HOURS}
          chosen={form.sleep}
          onChoose={(hours) => edit({ sleep: toggled(form.sleep, hours) })}
        />
      </Section>
      <Section title="Notes libres">
        <TextField
          multiline
          accessibilityLabel="Notes libres"
          placeholder="Comment vous sentez-vous ?"
          value={form.notes}
          onChangeText={(notes) => edit({ notes })}
        />
      </Section>
      <Button label="Enregistrer le check-in" loading={isSaving} onPress={save} />
    </>
  );
}

/**
 * Levels count from 1 and the labels from index 0: the first label gets key 1, and the lookup
 * below subtracts 1 to find it again.
 */
const energyLevels = ENERGY_LEVELS.map((label, index) => ({ key: index + 1, label }));

/**
 * Each tile shows only what stands before the first space of its label, and the full label of the
 * chosen level stands below. A label such as "🙂 Bien" gives a tile with "🙂", so a label without a
 * space would fill its tile entirely. An energy of 0 looks up index -1, finds nothing and leaves
 * the line below empty.
 */
function EnergyChoice({ energy, onChoose }: { energy: number; onChoose: (energy: number) => void }) {
  const { colors } = useTheme();
  return (
    <>
      <ChoiceGroup
        label="Énergie ressentie"
        choices={energyLevels}
        chosen={energy}
        onChoose={onChoose}
        style={styles.levels}
        choiceStyle={(isChosen) => [styles.level, { backgroundColor: isChosen ? colors.primary : colors.background }]}
      >
        {(_, { label }) => <Text style={styles.emoji}>{label.split(' ')[0]}</Text>}
      </ChoiceGroup>
      <Text color="secondary" style={styles.chosenLevel}>
        {ENERGY_LEVELS[energy - 1] ?? ''}
      </Text>
    </>
  );
}

/**
 * The form holds true, false or null for these two keys. With true stored, a press on "no"
 * compares true with false and stores false. A second press on "no" finds false equal to false and
 * stores null, which marks neither tile. Null therefore means unanswered and must not be treated
 * as a "no".
 */
const drinkAnswers: readonly Tile<'yes' | 'no'>[] = [
  { key: 'yes', label: '✅ Oui, prise', colors: { ink: '#16a34a', ground: '#dcfce7', border: '#22c55e' } },
  { key: 'no', label: '❌ Pas encore', colors: { ink: '#dc2626', ground: '#fee2e2', border: '#ef4444' } },
];

/**
 * The radius of 26 is half the maxWidth of 52. With the aspect ratio of 1 a level is thus a full
 * circle at its widest, and stays one when a narrow screen shrinks it.
 */
const styles = StyleSheet.create({
  weight: { textAlign: 'center', fontSize: 20, fontWeight: '600' },
  levels: { flexDirection: 'row', justifyContent: 'space-between', gap: spacing.xs },
  level: { flex: 1, maxWidth: 52, aspectRatio: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 26 },
  emoji: { fontSize: 24, lineHeight: 30 },
  chosenLevel: { textAlign: 'center' },
});
