import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { businessApi } from './businessApi';
import { dayText } from '@/core/format/dates';
import { addDays, nearDay } from '@/core/format/days';
import { useArrows } from '@/core/hooks/useArrows';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useShownDay } from '@/core/hooks/useShownDay';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { Pill } from '@/core/ui/Pill';
import { useTranslation, type Translate } from '@/i18n';
import { daySections, type DayRow, type DaySection } from './dayRows';

function dayLabel(day: string, today: string, t: Translate, language: string): string {
  const near = day === addDays(today, 1) ? 'tomorrow' : nearDay(day, today);
  if (near) return t(`dayPanel.${near}`);
  return dayText(day, 'weekday', language);
}

interface DayPanelProps {
  /** Null for the whole company. */
  teamMemberIds: readonly number[] | null;
  /** For amounts whose answer names none. */
  currency?: string;
}

/** What one day asks of the company, or of some of its people. */
export function DayPanel({ teamMemberIds, currency = 'EUR' }: DayPanelProps) {
  const { t, language } = useTranslation();
  const { colors } = useTheme();
  const { day, today, show } = useShownDay();
  const team = teamMemberIds?.length ? teamMemberIds : null;
  const { data, failure, isLoading, reload } = useLoaded(
    ['day', day, team],
    (token) => businessApi.getDayItems(token, day, team),
    { as: 'business' },
  );
  const sections = data && daySections(data, currency, t, language);

  return (
    <View style={[styles.panel, { backgroundColor: colors.surface, borderColor: colors.border }]}>
      <View style={styles.header}>
        <StepButton label={t('dayPanel.prevDay')} forward={false} onPress={() => show(addDays(day, -1))} />
        <View style={styles.day}>
          <Text accessibilityRole="header" style={styles.dayText}>
            📅 {dayLabel(day, today, t, language)}
          </Text>
          {day !== today && (
            <Text color="link" accessibilityRole="button" style={styles.back} onPress={() => show(today)}>
              {t('dayPanel.backToToday')}
            </Text>
          )}
        </View>
        <StepButton label={t('dayPanel.nextDay')} forward onPress={() => show(addDays(day, 1))} />
      </View>
      {!data && (isLoading || !failure) ? (
        <ActivityIndicator color={colors.primary} accessibilityLabel={t('common.loading')} style={styles.message} />
      ) : null}
      {failure && !isLoading ? (
        <Pressable accessibilityRole="button" onPress={() => void reload()} style={styles.message}>
          <Text color="secondary" style={styles.centred}>
            ⚠️ {t('pro.loadError')}
          </Text>
          <Text color="link">{t('common.retry')}</Text>
        </Pressable>
      ) : null}
      {sections?.map((section) => (
        <Section key={section.key} section={section} />
      ))}
      {sections?.length === 0 && (
        <Text color="secondary" style={[styles.message, styles.centred]}>
          {t('dayPanel.nothing')}
        </Text>
      )}
    </View>
  );
}

function StepButton({ label, forward, onPress }: { label: string; forward: boolean; onPress: () => void }) {
  const { next, previous } = useArrows();
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={label} onPress={onPress} style={styles.step}>
      <Text color="link" style={styles.stepSign}>
        {forward ? next : previous}
      </Text>
    </Pressable>
  );
}

function Section({ section: { sign, title, color, rows } }: { section: DaySection }) {
  const { t } = useTranslation();
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={[styles.sectionTitle, { color }]}>
        {sign} {t(title).toLocaleUpperCase()} ({rows.length})
      </Text>
      {rows.map((row) => (
        <Row key={row.id} {...row} />
      ))}
    </View>
  );
}

function Row({ title, detail, time, badge }: DayRow) {
  const { colors } = useTheme();
  return (
    <View style={[styles.row, { backgroundColor: colors.background }]}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {detail ? (
          <Text color="secondary" numberOfLines={1} style={styles.small}>
            {detail}
          </Text>
        ) : null}
      </View>
      {time ? (
        <Text color="secondary" style={styles.small}>
          {time}
        </Text>
      ) : null}
      {badge && <Pill {...badge} />}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: spacing.sm, padding: spacing.sm, borderWidth: 1, borderRadius: radius.lg },
  header: { flexDirection: 'row', alignItems: 'center' },
  step: { width: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  stepSign: { fontSize: 26 },
  day: { flex: 1, alignItems: 'center' },
  dayText: { fontWeight: '700', textAlign: 'center' },
  back: { fontSize: 13, padding: spacing.xs },
  message: { alignItems: 'center', gap: spacing.xs, padding: spacing.md },
  centred: { textAlign: 'center' },
  section: { gap: 6 },
  sectionTitle: { fontSize: 12, fontWeight: '700', letterSpacing: 0.4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, padding: 10, borderRadius: radius.sm },
  texts: { flex: 1, minWidth: 0 },
  title: { fontSize: 14, fontWeight: '600' },
  small: { fontSize: 12 },
});
