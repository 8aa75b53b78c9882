import type { InvoiceDocument } from '@/core/api/records/invoices';
import { useAuth } from '@/core/auth/useAuth';
import { openLink } from '@/core/links/openLink';
import { resolveMediaUrl } from '@/core/media/mediaUrl';
import { isSecureRef, resolveSecureRef } from '@/core/media/secureLinks';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { showError } from '@/core/ui/over/showError';
import { Facts } from '@/core/ui/Facts';
import { FormPage } from '@/core/ui/FormPage';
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
  const { token } = useAuth();
  const invoice = (route.params.invoice ?? {}) as Partial<InvoiceDocument>;
  const status = invoice.status ?? '';
  async function openAttachment(): Promise<void> {
    const { attachment_url: url } = invoice;
    // A receipt that was sent in a conversation stays there; each opening asks for a link.
    const address = isSecureRef(url) ? await resolveSecureRef(token, url) : resolveMediaUrl(url);
    if (!(await openLink(address, ['http']))) showError(t('wallet.errorOpenDocument'));
  }

  return (
    <FormPage>
      <Facts
        facts={[
          [t('invoiceDetail.issuerLabel'), invoice.issuer_name],
          [t('invoiceDetail.invoiceNumberLabel'), invoice.invoice_number],
          [t('invoiceDetail.dateLabel'), invoice.issue_date],
          [t('invoiceDetail.amountLabel'), amountText(invoice)],
          [t('invoiceDetail.statusLabel'), Object.hasOwn(statusTexts, status) ? t(statusTexts[status]!) : status],
        ]}
      />
      <Button label={t('invoiceDetail.openAttachment')} onPress={() => void openAttachment()} />
    </FormPage>
  );
}
