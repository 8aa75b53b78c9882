import { Pressable, StyleSheet, View } from 'react-native';
import type { CrmContact, CrmDeal } from '@/core/api/records/crm';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { radius, spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { showDialog } from '@/core/ui/over/dialog';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { Pill } from '../shared/Pill';
import { flagOf } from '../shared/clientLanguages';
import { contactName } from '../contacts/contactNames';
import { InfoRow } from '../shared/InfoRow';
import { dealAmount, dealStatusColor, dealTitle, statusSuffix } from './dealRows';

interface DealCardProps {
  deal: CrmDeal;
  contact: CrmContact | null;
  onClose: (status: 'won' | 'lost') => Promise<void>;
  onChooseLanguage: () => void;
}

export function DealCard({ deal, contact, onClose, onChooseLanguage }: DealCardProps) {
  const { t, tAny, language } = useTranslation();
  const { status, stage_name, probability, expected_close_date } = deal;
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text variant="h3" accessibilityRole="header" style={styles.title}>
          {dealTitle(deal)}
        </Text>
        {status ? (
          <Pill text={tAny(`crmDeal.status${statusSuffix(status)}`, { defaultValue: status })} color={dealStatusColor(status)} />
        ) : null}
      </View>
      {stage_name ? (
        <View style={styles.stage}>
          <View style={styles.dot} />
          <Text color="secondary">{stage_name}</Text>
        </View>
      ) : null}
      <InfoRow label={t('crmDeal.amount')} value={dealAmount(deal, language)} />
      <InfoRow
        label={t('crmDeal.probability')}
        value={probability === null || probability === undefined ? null : `${probability} %`}
      />
      <InfoRow label={t('crmDeal.expectedClose')} value={expected_close_date?.slice(0, 10)} />
      {contact ? (
        <>
          <InfoRow label={t('crmDeal.contact')} value={contactName(contact)} />
          <ClientLanguage code={contact.preferred_language} onPress={onChooseLanguage} />
        </>
      ) : null}
      {status === 'open' ? <Outcome onClose={onClose} /> : null}
    </Card>
  );
}

function ClientLanguage({ code, onPress }: { code: string | null; onPress: () => void }) {
  const { t } = useTranslation();
  const shown = code ? [flagOf(code), code.toUpperCase()].filter(Boolean).join(' ') : t('crmDeal.setLanguage');
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${t('crmDeal.clientLanguage')} ${shown}`}
      onPress={onPress}
      style={styles.language}
    >
      <Text color="secondary" style={styles.languageLabel}>
        {t('crmDeal.clientLanguage')}
      </Text>
      <Text color="link" style={styles.languageLabel}>
        {shown}
      </Text>
    </Pressable>
  );
}

function Outcome({ onClose }: Pick<DealCardProps, 'onClose'>) {
  const { t } = useTranslation();
  const { busy, run } = useBusyAction();
  const confirm = (status: 'won' | 'lost') =>
    void showDialog({
      title: t(status === 'won' ? 'crmDeal.markWonTitle' : 'crmDeal.markLostTitle'),
      message: t('crmDeal.confirmQuestion'),
      buttons: [
        { label: t('common.cancel'), style: 'cancel' },
        {
          label: t('crmDeal.confirm'),
          style: status === 'lost' ? 'destructive' : 'default',
          onPress: () =>
            run(
              () => onClose(status),
              () => void showDialog({ title: t('common.error'), message: t('crmDeal.statusError') }),
            ),
        },
      ],
    });
  return (
    <View style={styles.outcome}>
      <Button
        label={`✅ ${t('crmDeal.won')}`}
        disabled={busy}
        onPress={() => confirm('won')}
        style={[styles.choice, styles.won]}
      />
      <Button
        variant="danger"
        label={`❌ ${t('crmDeal.lost')}`}
        disabled={busy}
        onPress={() => confirm('lost')}
        style={styles.choice}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.sm },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing.sm },
  title: { flex: 1 },
  stage: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: radius.pill, backgroundColor: '#3B82F6' },
  language: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: spacing.md },
  languageLabel: { flexShrink: 1, fontSize: 15 },
  outcome: { flexDirection: 'row', gap: spacing.sm, paddingTop: spacing.xs },
  choice: { flex: 1 },
  won: { backgroundColor: '#10B981' },
});
