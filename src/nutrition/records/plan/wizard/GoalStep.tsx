import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/core/theme/useTheme';
import { Press } from '@/core/ui/Press';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { kilosToTarget } from '../planSources';
import type { Wizard } from '../useDietPlan';
import { healthyWeeks, loweredKilos, raisedKilos, readKilos, withKilos } from '../wizardRules';

export function GoalStep({ probe, choices, change }: Wizard) {
  const kilos = readKilos(choices.kilosText);
  const toLose = probe && kilosToTarget(probe);
  const setKilos = (text: string) => change((now) => withKilos(now, text));
  return (
    <Section
      title="⚖️ Votre objectif"
      hint={
        toLose
          ? `Profil : ${probe.weightKg} kg → ${probe.targetWeightKg} kg (${toLose} kg à perdre)`
          : 'Combien de kilos voulez-vous perdre ?'
      }
    >
      <View style={styles.line}>
        <RoundButton sign="−" label="Un demi-kilo de moins" onPress={() => setKilos(loweredKilos(choices.kilosText))} />
        <View style={styles.kilos}>
          <TextField
            accessibilityLabel="Kilogrammes à perdre"
            placeholder="0"
            keyboardType="decimal-pad"
            value={choices.kilosText}
            onChangeText={setKilos}
            style={styles.field}
          />
          <Text variant="caption" color="secondary">
            kilogrammes
          </Text>
        </View>
        <RoundButton sign="+" label="Un demi-kilo de plus" onPress={() => setKilos(raisedKilos(choices.kilosText))} />
      </View>
      {kilos > 0 ? (
        <Text style={styles.text}>
          À un rythme sain (0,75 kg/sem.), il vous faudra environ{' '}
          <Text style={styles.strong}>{`${healthyWeeks(kilos)} semaine(s)`}</Text>
        </Text>
      ) : null}
    </Section>
  );
}

function RoundButton({ sign, label, onPress }: { sign: string; label: string; onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Press label={label} onPress={onPress} style={[styles.round, { borderColor: colors.primary }]}>
      <Text color="link" style={styles.sign}>
        {sign}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 20 },
  kilos: { width: 120, alignItems: 'center', gap: 4 },
  field: { width: 120, fontSize: 26, fontWeight: '700', textAlign: 'center' },
  round: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: 24 },
  sign: { fontSize: 24, lineHeight: 30 },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center' },
  strong: { fontSize: 14, fontWeight: '700' },
});
