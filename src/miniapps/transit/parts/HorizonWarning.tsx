/*
 * Shows a tinted alert box with the date put into the translated warning; whether it is due is for
 * the caller to decide.
 */
import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

/** The planned time lies past the last day of the timetable. */
export function HorizonWarning({ date }: { date: string }) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  // The appended 1A is a hex alpha of 26/255, about 10 %, so `colors.warning` has to be a
  // six-digit hex colour.
  return (
    <View role="alert" style={[styles.box, { borderColor: colors.warning, backgroundColor: `${colors.warning}1A` }]}>
      <Text style={styles.text}>{t('transit.outOfHorizonWarning', { date })}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: spacing.sm, borderWidth: 1, borderRadius: radius.sm },
  text: { fontSize: 14, lineHeight: 20 },
});
