import { Pressable, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { COACH_SIGN } from './chatTexts';
import type { Recipient } from './useRecipients';

interface RecipientChipsProps {
  recipients: readonly Recipient[];
  hasCoach: boolean;
  onToggle: (recipient: Recipient) => void;
  onFindCoach: () => void;
  onDoctor: () => void;
}

export function RecipientChips({ recipients, hasCoach, onToggle, onFindCoach, onDoctor }: RecipientChipsProps) {
  return (
    <View style={styles.area}>
      <Text color="secondary" style={styles.caption}>
        Avec qui je converse ?
      </Text>
      <View style={styles.chips}>
        <Chip label="🤖 IA" isChosen={recipients.includes('ai')} onPress={() => onToggle('ai')} />
        {hasCoach ? (
          <Chip
            label={`${COACH_SIGN} Coach`}
            isChosen={recipients.includes('coach')}
            onPress={() => onToggle('coach')}
          />
        ) : (
          <Chip label={`${COACH_SIGN} Coach +`} detail="Choisir" onPress={onFindCoach} />
        )}
        <Chip label="🩺 Docteur" detail="Découvrir" onPress={onDoctor} />
      </View>
    </View>
  );
}

interface ChipProps {
  label: string;
  detail?: string;
  /** Not given for one that leads somewhere else. */
  isChosen?: boolean;
  onPress: () => void;
}

function Chip({ label, detail, isChosen, onPress }: ChipProps) {
  const { colors } = useTheme();
  return (
    <Pressable
      role={isChosen === undefined ? 'button' : 'checkbox'}
      aria-checked={isChosen}
      aria-label={detail ? `${label}, ${detail}` : label}
      onPress={onPress}
      style={({ pressed }) => [
        styles.chip,
        isChosen
          ? { backgroundColor: `${colors.primary}22`, borderColor: colors.primary }
          : { backgroundColor: colors.surface, borderColor: colors.border },
        pressed && styles.pressed,
      ]}
    >
      <Text numberOfLines={1} color={isChosen ? 'link' : undefined} style={styles.label}>
        {label}
      </Text>
      {detail ? (
        <Text color="secondary" style={styles.detail}>
          {detail}
        </Text>
      ) : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  area: { gap: 6, paddingHorizontal: 12, paddingTop: spacing.sm },
  caption: { fontSize: 11, fontWeight: '600', textTransform: 'uppercase' },
  chips: { flexDirection: 'row', gap: spacing.sm },
  chip: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  pressed: { opacity: 0.6 },
  label: { maxWidth: '100%', fontSize: 13, fontWeight: '600' },
  detail: { fontSize: 11 },
});
