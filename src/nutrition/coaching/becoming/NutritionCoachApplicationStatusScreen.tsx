import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { CoachApplication } from '../records';
import { dateIn } from '@/core/format/dates';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { EmptyState } from '@/core/ui/EmptyState';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { Pill } from '@/core/ui/Pill';
import { Screen } from '@/core/ui/Screen';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation, type TextKey } from '@/i18n';
import { Pills } from '../pills';
import { requiredPapers } from './applicationForm';
import { isReceived, type PaperKey } from './documents';
import { COACH_QUALIFICATION_TYPES } from './qualifications';
import { useApplicationStatus } from './useApplicationStatus';

interface StatusLook {
  icon: string;
  text?: TextKey;
  colors: [ink: string, ground: string, border: string];
}

const looks: Partial<Record<string, StatusLook>> = {
  pending: { icon: '⏳', text: 'nutrition.coachStatusPending', colors: ['#d97706', '#fefce8', '#fde68a'] },
  active: { icon: '✅', text: 'nutrition.coachStatusActive', colors: ['#16a34a', '#f0fdf4', '#86efac'] },
  suspended: { icon: '🚫', text: 'nutrition.coachStatusSuspended', colors: ['#dc2626', '#fef2f2', '#fca5a5'] },
  rejected: { icon: '❌', text: 'nutrition.coachStatusRejected', colors: ['#dc2626', '#fef2f2', '#fca5a5'] },
};
const otherLook: StatusLook = { icon: '⏳', colors: ['#6b7280', '#f9fafb', '#e5e7eb'] };

const instantText = (instant: string, language: string) =>
  dateIn(language, instant, { day: '2-digit', month: '2-digit', year: 'numeric', hour: '2-digit', minute: '2-digit' }) || '—';

export function NutritionCoachApplicationStatusScreen({ navigation }: ScreenProps<'NutritionCoachApplicationStatus'>) {
  const { t } = useTranslation();
  const { application, isLoading, reload, isSending, resubmitDocument } = useApplicationStatus();
  const apply = () => navigation.replace('NutritionCoachApplication');

  if (isLoading || !application) {
    return (
      <Screen>
        {isLoading ? (
          <Loading />
        ) : application === null ? (
          <EmptyState text={t('nutrition.coachStatusNone')}>
            <Button label={t('nutrition.coachStatusApply')} onPress={apply} />
          </EmptyState>
        ) : (
          <LoadFailure message={t('nutrition.coachStatusLoadError')} onRetry={reload} />
        )}
      </Screen>
    );
  }
  const { status } = application;
  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <StatusCard application={application} />
        <Information application={application} />
        {application.qualification_types.length > 0 && (
          <Section title={t('nutrition.coachStatusQuals')}>
            <Pills>
              {application.qualification_types.map((type) => {
                const known = COACH_QUALIFICATION_TYPES.find(({ key }) => key === type);
                return <Pill key={type} text={known ? `${known.icon} ${t(known.text)}` : type} />;
              })}
            </Pills>
          </Section>
        )}
        <Papers application={application} isSending={isSending} onSend={resubmitDocument} />
        {status === 'active' ? (
          <Button label={t('nutrition.coachStatusConfigure')} onPress={() => navigation.navigate('NutritionCoachBioEdit')} />
        ) : null}
        {status === 'rejected' ? (
          <Button label={t('nutrition.coachStatusReapply')} onPress={apply} style={styles.reapply} />
        ) : null}
        <TextLink onPress={() => void reload()} style={styles.centred}>
          {t('nutrition.coachStatusRefresh')}
        </TextLink>
      </ScrollView>
    </Screen>
  );
}

function StatusCard({ application: { status, review_note: note } }: { application: CoachApplication }) {
  const { t } = useTranslation();
  const look = (Object.hasOwn(looks, status) && looks[status]) || otherLook;
  const [ink, ground, border] = look.colors;
  return (
    <>
      <View style={[styles.status, { backgroundColor: ground, borderColor: border }]}>
        <Text aria-hidden style={styles.icon}>
          {look.icon}
        </Text>
        <Text accessibilityRole="header" style={[styles.statusText, { color: ink }]}>
          {look.text ? t(look.text) : status}
        </Text>
      </View>
      {note ? (
        <View style={styles.note}>
          <Text style={[styles.noteText, styles.bold]}>{t('nutrition.coachStatusNoteTitle')}</Text>
          <Text style={styles.noteText}>{note}</Text>
        </View>
      ) : null}
    </>
  );
}

function Row({ label, children }: { label: string; children: ReactNode }) {
  const { colors } = useTheme();
  return (
    <View style={[styles.row, { borderBottomColor: colors.border }]}>
      <Text color="secondary" style={styles.rowLabel}>
        {label}
      </Text>
      {typeof children === 'string' ? <Text style={styles.rowValue}>{children}</Text> : children}
    </View>
  );
}

function Information({ application }: { application: CoachApplication }) {
  const { t, language } = useTranslation();
  const { first_name, last_name, professional_email, phone, applied_at, reviewed_at } = application;
  return (
    <Section title={t('nutrition.coachStatusInfo')}>
      <View>
        <Row label={t('nutrition.coachStatusName')}>{`${first_name} ${last_name}`}</Row>
        <Row label={t('nutrition.coachStatusEmail')}>{professional_email}</Row>
        <Row label={t('nutrition.coachStatusPhone')}>{phone}</Row>
        <Row label={t('nutrition.coachStatusApplied')}>{applied_at ? instantText(applied_at, language) : '—'}</Row>
        {reviewed_at ? (
          <Row label={t('nutrition.coachStatusReviewed')}>{instantText(reviewed_at, language)}</Row>
        ) : null}
      </View>
    </Section>
  );
}

interface PapersProps {
  application: CoachApplication;
  isSending: boolean;
  onSend: (key: PaperKey) => void;
}

function Papers({ application, isSending, onSend }: PapersProps) {
  const { isDark } = useTheme();
  const { t } = useTranslation();
  return (
    <Section title={t('nutrition.coachStatusDocs')}>
      <View>
        {requiredPapers(application.qualification_types).map(({ key, icon, text }) => (
          <Row key={key} label={`${icon} ${t(text)}`}>
            {isReceived(application, key) ? (
              <Text style={[styles.rowValue, { color: isDark ? '#4ade80' : '#15803d' }]}>
                {t('nutrition.coachStatusReceived')}
              </Text>
            ) : (
              <Button
                variant="outline"
                label={isSending ? '⏳…' : t('nutrition.coachStatusSend')}
                accessibilityHint={t(text)}
                disabled={isSending}
                onPress={() => onSend(key)}
                style={styles.send}
              />
            )}
          </Row>
        ))}
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  page: { gap: spacing.md, padding: spacing.md, paddingBottom: spacing.xl },
  centred: { textAlign: 'center' },
  bold: { fontWeight: '700' },
  status: { alignItems: 'center', gap: spacing.sm, padding: spacing.lg, borderWidth: 1, borderRadius: radius.lg },
  icon: { fontSize: 44 },
  statusText: { fontSize: 18, fontWeight: '700', textAlign: 'center' },
  note: { gap: 4, padding: 12, borderRadius: radius.md, backgroundColor: '#fef9c3' },
  noteText: { fontSize: 14, lineHeight: 20, color: '#713f12' },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingVertical: 6,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  rowLabel: { flex: 1, fontSize: 14 },
  // Beside a long name its label keeps room for whole words.
  rowValue: { maxWidth: '65%', fontSize: 14, fontWeight: '700' },
  send: { minHeight: 40 },
  reapply: { backgroundColor: '#4b5563' },
});
