import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ZindoWaveform } from '@/core/media/ZindoWaveform';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { ChoiceTiles } from '@/core/ui/fields/ChoiceTiles';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { AiThinkingDots } from '../../shared/AiThinkingDots';
import { CameraBarcodeIcon } from './CameraBarcodeIcon';
import { MEAL_TYPES } from './mealRules';
import type { useMealEntry } from './useMealEntry';

interface AddMealCardProps {
  title: string;
  entry: ReturnType<typeof useMealEntry>;
  isAdding: boolean;
  onScan: () => void;
  onPhotograph: () => void;
}

export function AddMealCard({ title, entry, isAdding, onScan, onPhotograph }: AddMealCardProps) {
  const { colors } = useTheme();
  const { isRecording, isTranscribing, isDescribing } = entry;
  const cannotSend = isAdding || !entry.text.trim();
  return (
    <Section title={title}>
      <ChoiceTiles filled label="Repas" choices={MEAL_TYPES} chosen={entry.type} onChoose={entry.setType} />
      <View style={styles.row}>
        <View style={styles.input}>
          <MealInput {...entry} />
        </View>
        <View style={styles.buttons}>
          <SquareButton label="Scanner un code-barres" onPress={onScan}>
            <CameraBarcodeIcon color={colors.text} />
          </SquareButton>
          <SquareButton label="Photographier le plat" disabled={isDescribing} onPress={onPhotograph}>
            <Text style={styles.icon}>🍽️</Text>
          </SquareButton>
          <SquareButton
            key={String(isRecording)}
            label={isRecording ? 'Terminer la dictée' : 'Dicter le repas'}
            color={isRecording ? colors.danger : undefined}
            disabled={isTranscribing}
            onPress={entry.dictate}
          >
            {isTranscribing ? (
              <AiThinkingDots color={colors.primary} />
            ) : (
              <Text style={styles.icon}>{isRecording ? '⏹' : '🎤'}</Text>
            )}
          </SquareButton>
        </View>
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Ajouter"
        accessibilityState={{ disabled: cannotSend, busy: isAdding }}
        disabled={cannotSend}
        onPress={entry.send}
        style={({ pressed }) => [
          styles.send,
          { backgroundColor: colors.primary, opacity: cannotSend ? 0.5 : pressed ? 0.8 : 1 },
        ]}
      >
        {isAdding ? <AiThinkingDots color="#fff" /> : null}
        <Text style={styles.sendText}>{isAdding ? 'Analyse IA...' : "Ajouter 🤖 Analyser avec l'IA"}</Text>
      </Pressable>
    </Section>
  );
}

/** The field, or what is going on with what will stand in it. */
function MealInput(entry: ReturnType<typeof useMealEntry>) {
  const { colors } = useTheme();
  if (entry.isRecording) {
    return (
      <View style={styles.working}>
        <ZindoWaveform recorder={entry.recorder} isRecording color={colors.danger} />
        {entry.text ? (
          <Text variant="caption" color="secondary" numberOfLines={1}>
            {entry.text}
          </Text>
        ) : null}
      </View>
    );
  }
  if (entry.isTranscribing || entry.isDescribing) {
    return (
      <View style={styles.working}>
        <AiThinkingDots color={colors.primary} />
        <Text variant="caption" color="secondary" accessibilityLiveRegion="polite">
          {entry.isTranscribing ? 'Transcription IA...' : 'Analyse IA du plat...'}
        </Text>
      </View>
    );
  }
  return (
    <>
      {entry.isFromPhoto ? (
        <Text variant="caption" color="link" style={styles.notice}>
          ✨ Généré par l'IA — vous pouvez modifier
        </Text>
      ) : null}
      <TextField
        multiline
        placeholder="Décrivez votre repas... (ex: salade niçoise, eau)"
        value={entry.text}
        onChangeText={entry.edit}
        style={styles.field}
      />
    </>
  );
}

interface SquareButtonProps {
  label: string;
  color?: string;
  disabled?: boolean;
  onPress: () => void;
  children: ReactNode;
}

function SquareButton({ label, color, disabled = false, onPress, children }: SquareButtonProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.square,
        { backgroundColor: color ?? colors.background, borderColor: color ?? colors.border },
        (pressed || disabled) && styles.dimmed,
      ]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // On a phone the field has a line of its own.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-end', justifyContent: 'flex-end', gap: spacing.sm },
  buttons: { flexDirection: 'row', gap: spacing.sm },
  input: { flexGrow: 1, flexBasis: 240 },
  field: { minHeight: 76 },
  working: { minHeight: 76, alignItems: 'center', justifyContent: 'center', gap: spacing.sm },
  notice: { marginBottom: spacing.xs },
  square: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: radius.md,
  },
  icon: { fontSize: 20 },
  dimmed: { opacity: 0.5 },
  send: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    padding: spacing.sm,
    borderRadius: radius.md,
  },
  sendText: { fontWeight: '600', textAlign: 'center', color: '#fff' },
});
