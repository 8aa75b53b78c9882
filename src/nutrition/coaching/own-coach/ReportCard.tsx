import { StyleSheet, View } from 'react-native';
import type { CoachReport } from '../records';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { shownAmount } from '@/nutrition/shared/amounts';
import { storedDayText } from '@/nutrition/shared/days';
import { activityText, periodText, weighedDays } from './reportTexts';

interface ReportCardProps {
  report: CoachReport;
  isOpen: boolean;
  onToggle: () => void;
}

export function ReportCard({ report, isOpen, onToggle }: ReportCardProps) {
  const { colors } = useTheme();
  const { t, language } = useTranslation();
  return (
    <Card onPress={onToggle} style={styles.card}>
      <View style={styles.head}>
        <View style={styles.titles}>
          {report.read_by_client_at ? null : (
            <Text style={[styles.isNew, { backgroundColor: colors.danger }]}>{t('nutrition.coachNotesNew')}</Text>
          )}
          <Text style={styles.bold}>{periodText(report, language)}</Text>
          {report.coach_name ? (
            <Text variant="caption" color="secondary">
              {t('nutrition.coachNotesBy', { name: report.coach_name })}
            </Text>
          ) : null}
        </View>
        <Text aria-hidden color="secondary">
          {isOpen ? '▲' : '▼'}
        </Text>
      </View>
      {isOpen ? <ReportBody report={report} /> : null}
    </Card>
  );
}

function ReportBody({ report: { report_data: data, notes } }: Pick<ReportCardProps, 'report'>) {
  const { colors } = useTheme();
  const { t, language } = useTranslation();
  const { summary, check_ins: checkIns, activities } = data ?? {};
  const gram = t('nutrition.unit_g');
  return (
    <>
      {summary ? (
        <View style={styles.figures}>
          <Figure value={shownAmount(summary.avg_calories)} label={t('nutrition.coachNotesKcalDay')} />
          <Figure value={`${shownAmount(summary.avg_protein)}${gram}`} label={t('nutrition.protein')} />
          <Figure value={shownAmount(summary.total_meals)} label={t('nutrition.coachNotesMeals')} />
        </View>
      ) : null}
      {checkIns?.length ? (
        <View>
          <Text style={styles.bold}>{t('nutrition.coachNotesWeight')}</Text>
          {weighedDays(checkIns).map(({ check_in_date: day, weight_kg }) => (
            <Line key={day} start={storedDayText(day, 'shortMonth', language)} end={`${weight_kg} ${t('nutrition.unit_kg')}`} />
          ))}
        </View>
      ) : null}
      {activities?.length ? (
        <View>
          <Text style={styles.bold}>{t('nutrition.coachNotesActivities')}</Text>
          {activities.map((activity) => (
            <Line
              key={activity.activity_type}
              start={activity.activity_type.replace('_', ' ')}
              end={activityText(activity, t)}
            />
          ))}
        </View>
      ) : null}
      {notes ? (
        <View style={[styles.note, { backgroundColor: `${colors.primary}14` }]}>
          <Text style={styles.bold}>{t('nutrition.coachNotesCoachNote')}</Text>
          <Text style={styles.text}>{notes}</Text>
        </View>
      ) : (
        <Text color="secondary" style={styles.noNote}>
          {t('nutrition.coachNotesNoNote')}
        </Text>
      )}
    </>
  );
}

const Figure = ({ value, label }: { value: string; label: string }) => (
  <View style={styles.figure}>
    <Text style={styles.value}>{value}</Text>
    <Text variant="caption" color="secondary" style={styles.centred}>
      {label}
    </Text>
  </View>
);

const Line = ({ start, end }: { start: string; end: string }) => (
  <View style={styles.line}>
    <Text color="secondary" style={styles.lineText}>
      {start}
    </Text>
    <Text style={styles.text}>{end}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  titles: { flex: 1, minWidth: 0, gap: 2 },
  isNew: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: radius.pill,
    fontSize: 11,
    fontWeight: '700',
    color: '#fff',
  },
  bold: { fontWeight: '700' },
  figures: { flexDirection: 'row', gap: spacing.sm },
  figure: { flex: 1, minWidth: 0, alignItems: 'center' },
  value: { fontSize: 20, fontWeight: '700' },
  centred: { textAlign: 'center' },
  line: { minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  lineText: { flex: 1, fontSize: 14 },
  text: { fontSize: 14, lineHeight: 20 },
  note: { gap: 4, padding: 12, borderRadius: radius.sm },
  noNote: { fontSize: 14, fontStyle: 'italic' },
});
