import { StyleSheet, View } from 'react-native';
import type { InvoiceDocument } from '@/core/api/records/business';
import { openLink } from '@/core/links/openLink';
import { resolveMediaUrl } from '@/core/media/mediaUrl';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { showDialog } from '@/core/ui/dialog';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { useTranslation, type TextKey } from '@/i18n';
import { amountText } from './commandResult';

const statusTexts: Record<string, TextKey> = {
  pending_review: 'zindo.invoiceStatusPendingReview',
  integrated: 'zindo.invoiceStatusIntegrated',
  rejected: 'zindo.invoiceStatusRejected',
};

/** An invoice that the assistant found, to be read and opened. */
export function InvoiceDetailScreen({ route }: ScreenProps<'InvoiceDetail'>) {
  const { t } = useTranslation();
  const invoice = (route.params.invoice ?? {}) as Partial<InvoiceDocument>;
  const status = invoice.status ?? '';
  const rows = [
    [t('invoiceDetail.issuerLabel'), invoice.issuer_name],
    [t('invoiceDetail.invoiceNumberLabel'), invoice.invoice_number],
    [t('invoiceDetail.dateLabel'), invoice.issue_date],
    [t('invoiceDetail.amountLabel'), amountText(invoice)],
    [t('invoiceDetail.statusLabel'), Object.hasOwn(statusTexts, status) ? t(statusTexts[status]!) : status],
  ].filter(([, value]) => value);

  async function openAttachment(): Promise<void> {
    if (await openLink(resolveMediaUrl(invoice.attachment_url), ['http'])) return;
    void showDialog({ title: t('common.error'), message: t('wallet.errorOpenDocument') });
  }

  return (
    <FormPage>
      <Card style={styles.card}>
        {rows.map(([label, value]) => (
          <View key={label}>
            <Text variant="caption" color="secondary">
              {label}
            </Text>
            <Text>{value}</Text>
          </View>
        ))}
      </Card>
      <Button label={t('invoiceDetail.openAttachment')} onPress={() => void openAttachment()} />
    </FormPage>
  );
}

const styles = StyleSheet.create({ card: { gap: spacing.md } });
