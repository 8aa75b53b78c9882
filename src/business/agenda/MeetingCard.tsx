import { StyleSheet, View } from 'react-native';
import type { AgendaMeeting } from './records';
import { isolated } from '@/core/format/direction';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { Pill } from '@/core/ui/Pill';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { linkIcon, statusOf, typeIcon, whenAndWhere } from './meetings';

export function MeetingCard({ meeting, onPress }: { meeting: AgendaMeeting; onPress: () => void }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const status = statusOf(meeting.status);
  return (
    <Card onPress={onPress} style={styles.card}>
      <View style={styles.head}>
        <Text aria-hidden>{typeIcon(meeting.meeting_type)}</Text>
        <Text numberOfLines={1} style={styles.title}>
          {meeting.title}
        </Text>
        {status.label ? <Pill text={t(status.label)} color={status.text} background={status.background} /> : null}
      </View>
      <Text color="secondary" style={styles.detail}>
        {whenAndWhere(meeting)}
      </Text>
      {meeting.contact_name ? (
        <Text color="secondary" style={styles.detail}>
          👤 {isolated(meeting.contact_name)}
        </Text>
      ) : null}
      {meeting.meeting_url ? (
        <Text color="link" style={styles.detail}>
          {linkIcon(meeting)} {t('agenda.joinMeeting')}
        </Text>
      ) : null}
      {meeting.ai_summary ? (
        <View style={[styles.summary, { backgroundColor: `${colors.primary}12` }]}>
          <Text variant="caption" color="link" style={styles.summaryTitle}>
            ✨ {t('agenda.fieldAiSummary')}
          </Text>
          <Text numberOfLines={3} style={styles.detail}>
            {meeting.ai_summary}
          </Text>
        </View>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.xs },
  head: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  title: { flex: 1, fontWeight: '600' },
  detail: { fontSize: 14 },
  summary: { marginTop: spacing.xs, gap: 2, padding: spacing.sm, borderRadius: radius.sm },
  summaryTitle: { fontWeight: '600' },
});
