import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { CoachProfile } from '../records';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { Pill } from '@/core/ui/Pill';
import { useTranslation, type Translate } from '@/i18n';
import { settings } from '@/platform/settings';
import { BLUE, VIOLET } from '../pills';

const professions = {
  medecin: 'nutrition.coachQualProf_medecin',
  dieteticien: 'nutrition.coachQualProf_dieteticien',
  nutritionniste: 'nutrition.coachQualProf_nutritionniste',
} as const;

type Qualification = CoachProfile['qualification'];

function describe(qualification: Qualification, t: Translate) {
  const company = settings.company.name;
  if (qualification?.category === 'orvane') {
    return { icon: '🐾', label: t('nutrition.coachQualOrvane'), help: t('nutrition.coachQualOrvaneHelp'), colors: VIOLET };
  }
  if (qualification?.category !== 'diplome') return null;
  const profession = qualification.profession ?? '';
  const name = Object.hasOwn(professions, profession) ? t(professions[profession as keyof typeof professions]) : null;
  const label = [t('nutrition.coachQualDiplome', { company }), name].filter(Boolean).join(' · ');
  return { icon: '🎓', label, help: t('nutrition.coachQualDiplomeHelp', { company }), colors: BLUE };
}

interface BadgeProps {
  qualification: Qualification;
  /** Tells what it means only when it is pressed. */
  compact?: boolean;
}

/** What stands behind a coach's title: a diploma that was shown, or a training inside the house. */
export default function CoachQualificationBadge({ qualification, compact = false }: BadgeProps) {
  const { t } = useTranslation();
  const [isExplained, setIsExplained] = useState(false);
  const badge = describe(qualification, t);
  if (!badge) return null;
  const { icon, label, help, colors } = badge;
  const pill = <Pill text={`${icon} ${label}`} {...colors} />;
  const explanation = (
    <Text variant="caption" color="secondary" style={!compact && styles.centredText}>
      {help}
    </Text>
  );

  if (!compact) {
    return (
      <View style={styles.full}>
        <View accessible accessibilityRole="text" accessibilityLabel={`${label}. ${help}`}>
          {pill}
        </View>
        {explanation}
      </View>
    );
  }
  return (
    <View style={styles.compact}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${label}. ${help}`}
        aria-expanded={isExplained}
        hitSlop={8}
        onPress={() => setIsExplained(!isExplained)}
      >
        {pill}
      </Pressable>
      {isExplained ? explanation : null}
    </View>
  );
}

const styles = StyleSheet.create({
  full: { alignItems: 'center', gap: 6 },
  compact: { alignItems: 'flex-start', gap: spacing.xs },
  centredText: { textAlign: 'center' },
});
