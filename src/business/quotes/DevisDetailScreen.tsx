import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { QuoteDetail } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Card } from '@/core/ui/Card';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { InfoRow } from '../shared/InfoRow';
import { QuoteActions } from './QuoteActions';
import { lineCalculation, quoteAmount, quoteDate, quoteTotals } from './quoteRows';
import { QuoteStatus } from './QuoteStatus';

export function DevisDetailScreen({ route }: ScreenProps<'DevisDetail'>) {
  const { quoteId } = route.params;
  const { t } = useTranslation();
  const loaded = useLoaded(['quote', quoteId], async (token) => (await businessApi.getDevis(token, quoteId)).quote ?? null, {
    as: 'business',
  });
  const quote = loaded.data;
  if (!quote) {
    return <ProPlaceholder {...loaded} failureText={t('devisDetail.loadError')} missingText={t('devisDetail.notFound')} />;
  }
  return (
    <FormPage>
      <Summary quote={quote} />
      {quote.lines?.length ? <Lines quote={quote} lines={quote.lines} /> : null}
      {quote.intro_text ? (
        <Card style={styles.card}>
          <Text variant="caption" color="secondary">
            {t('devisDetail.introText')}
          </Text>
          <Text>{quote.intro_text}</Text>
        </Card>
      ) : null}
      <QuoteActions quote={quote} onChanged={loaded.reload} />
    </FormPage>
  );
}

function Summary({ quote }: { quote: QuoteDetail }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const totals = quoteTotals(quote);
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <View style={styles.names}>
          <Text color="link" style={styles.bold}>
            {quote.quote_number}
          </Text>
          <Text variant="h3">{quote.client_name}</Text>
        </View>
        <QuoteStatus status={quote.status} />
      </View>
      <InfoRow label="Email" value={quote.client_email} />
      <InfoRow label={t('devisDetail.phone')} value={quote.client_phone} />
      <InfoRow label={t('devisDetail.address')} value={quote.client_address} />
      <InfoRow label={t('devisDetail.issueDate')} value={quoteDate(quote.issue_date)} />
      <InfoRow label={t('devisDetail.validUntil')} value={quoteDate(quote.valid_until)} />
      <InfoRow label={t('devisDetail.sentAt')} value={quoteDate(quote.sent_at)} />
      <InfoRow label={t('devisDetail.acceptedAt')} value={quoteDate(quote.accepted_at)} />
      <InfoRow label={t('devisDetail.refusedAt')} value={quoteDate(quote.refused_at)} />
      {totals.length > 0 ? (
        <View style={[styles.card, styles.ruled, { borderColor: colors.border }]}>
          {totals.map(([label, amount]) => (
            <InfoRow key={label} label={t(label)} value={amount} isSum={label === 'devisDetail.totalTtc'} />
          ))}
        </View>
      ) : null}
    </Card>
  );
}

function Lines({ quote, lines }: { quote: QuoteDetail; lines: NonNullable<QuoteDetail['lines']> }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <Card style={styles.card}>
      <Text variant="h4">{t('devisDetail.lines')}</Text>
      {lines.map((line, index) => (
        <View key={line.id} style={index > 0 && [styles.ruled, { borderColor: colors.border }]}>
          <Text style={styles.description}>{line.description}</Text>
          <View style={styles.calculation}>
            <Text variant="caption" color="secondary">
              {lineCalculation(line, quote)}
            </Text>
            <Text style={styles.bold}>{quoteAmount(line.line_total_ht, quote)}</Text>
          </View>
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.sm },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing.sm },
  names: { flex: 1, minWidth: 0 },
  bold: { fontWeight: '700' },
  ruled: { paddingTop: spacing.sm, borderTopWidth: StyleSheet.hairlineWidth },
  description: { fontWeight: '600' },
  calculation: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: spacing.sm,
  },
});
