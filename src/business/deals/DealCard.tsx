import { Pressable, StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { CrmContact } from '../contacts/records';
import type { CrmDeal } from './records';
import { useSend } from '@/core/hooks/useSend';
import { radius, spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { Pill } from '@/core/ui/Pill';
import { confirm } from '@/core/ui/over/confirm';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { flagOf } from '../shared/clientLanguages';
import { contactName } from '../contacts/contactNames';
import { InfoRow } from '../shared/InfoRow';
import { dealAmount, dealStatusColor, dealTitle, statusSuffix } from './dealRows';

interface DealCardProps {
  deal: CrmDeal;
  contact: CrmContact | null;
  /** Without the deal where the service only says that it is done. */
  onClosed: (deal?: CrmDeal) => void;
  onChooseLanguage: () => void;
}

export function DealCard({ deal, contact, onClosed, onChooseLanguage }: DealCardProps) {
  const { t, tAny, language } = useTranslation();
  const { status, stage_name, probability, expected_close_date } = deal;
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text variant="h3" style={styles.title}>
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
      {status === 'open' ? <Outcome dealId={deal.id} onClosed={onClosed} /> : null}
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

function Outcome({ dealId, onClosed }: Pick<DealCardProps, 'onClosed'> & { dealId: number }) {
  const { t } = useTranslation();
  const { busy, send } = useSend(() => t('crmDeal.statusError'), { as: 'business' });
  async function close(status: 'won' | 'lost'): Promise<void> {
    const isSure = await confirm({
      title: t(status === 'won' ? 'crmDeal.markWonTitle' : 'crmDeal.markLostTitle'),
      message: t('crmDeal.confirmQuestion'),
      yes: t('crmDeal.confirm'),
      isDestructive: status === 'lost',
    });
    if (isSure) send((token) => businessApi.patchCrmDeal(token, dealId, { status }), ({ deal }) => onClosed(deal));
  }
  return (
    <View style={styles.outcome}>
      <Button
        label={`✅ ${t('crmDeal.won')}`}
        disabled={busy}
        onPress={() => void close('won')}
        style={[styles.choice, styles.won]}
      />
      <Button
        variant="danger"
        label={`❌ ${t('crmDeal.lost')}`}
        disabled={busy}
        onPress={() => void close('lost')}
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
