import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { InvoiceDocument } from '@/core/api/records/invoices';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Facts } from '@/core/ui/Facts';
import { FormPage } from '@/core/ui/FormPage';
import { confirm } from '@/core/ui/over/confirm';
import { useTranslation } from '@/i18n';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { InternalNotes, withNote } from '../shared/InternalNotes';
import { AWAITING_REVIEW, invoiceAmount } from './invoiceRows';

async function loadInvoice(adminToken: string, invoiceId: number) {
  const [{ document }, { notes = [] }] = await Promise.all([
    businessApi.getInvoice(adminToken, invoiceId),
    businessApi.getInvoiceNotes(adminToken, invoiceId),
  ]);
  return document ? { document, notes } : null;
}

export function InvoiceDetailProScreen({ route }: ScreenProps<'InvoiceDetailPro'>) {
  const { invoiceId } = route.params;
  const { t } = useTranslation();
  const invoice = useLoaded(['invoice', invoiceId], (token) => loadInvoice(token, invoiceId), { as: 'business' });
  if (!invoice.data) return <ProPlaceholder {...invoice} missingText={t('business.errorGeneric')} />;

  const { document, notes } = invoice.data;
  return (
    <FormPage>
      <Facts
        facts={[
          [t('invoicesList.designation'), document.manual_designation || document.document_number],
          [t('invoicesList.issueDate'), document.issue_date],
          [t('invoicesList.amount'), invoiceAmount(document)],
          [t('invoicesList.receiptTag'), document.receipt_tag],
        ]}
      />
      {document.status === AWAITING_REVIEW ? (
        <Decision
          invoiceId={invoiceId}
          onDecided={(decided) =>
            decided ? invoice.change((now) => now && { ...now, document: decided }) : void invoice.reload()
          }
          onFailure={invoice.reload}
        />
      ) : null}
      <InternalNotes
        about={`invoice ${invoiceId}`}
        title={t('invoicesList.notes')}
        placeholder={t('invoicesList.addNote')}
        sendLabel={t('invoicesList.noteSubmit')}
        notes={notes}
        textOf={({ body }) => body}
        timeOf={({ created_at }) => created_at}
        read={async (token) => (await businessApi.getInvoiceNotes(token, invoiceId)).notes ?? []}
        write={async (token, body) => (await businessApi.addInvoiceNote(token, invoiceId, body)).note}
        onWritten={(note) =>
          note ? invoice.change((now) => now && { ...now, notes: withNote(now.notes, note) }) : invoice.reload()
        }
      />
    </FormPage>
  );
}

interface DecisionProps {
  invoiceId: number;
  /** Without the invoice where the service only says that it is done. */
  onDecided: (document?: InvoiceDocument) => void;
  /** Somebody else may have decided, or the answer was lost on its way. */
  onFailure: () => Promise<void>;
}

function Decision({ invoiceId, onDecided, onFailure }: DecisionProps) {
  const { t } = useTranslation();
  const { busy, send } = useSend(
    () => {
      void onFailure();
      return { title: t('business.errorGeneric') };
    },
    { as: 'business' },
  );
  const decide = (decision: 'approveInvoice' | 'rejectInvoice') =>
    send(
      (token) => businessApi[decision](token, invoiceId),
      ({ document }) => onDecided(document),
    );
  async function reject(): Promise<void> {
    const isSure = await confirm({
      title: t('invoicesList.rejectConfirmTitle'),
      message: t('invoicesList.rejectConfirmMsg'),
      yes: t('invoicesList.reject'),
      isDestructive: true,
    });
    if (isSure) decide('rejectInvoice');
  }
  return (
    <View style={styles.decision}>
      <Button
        label={t('invoicesList.approve')}
        disabled={busy}
        onPress={() => decide('approveInvoice')}
        style={[styles.choice, styles.approve]}
      />
      <Button
        label={t('invoicesList.reject')}
        disabled={busy}
        onPress={() => void reject()}
        style={[styles.choice, styles.reject]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  decision: { flexDirection: 'row', gap: spacing.sm },
  choice: { flex: 1 },
  approve: { backgroundColor: '#10B981' },
  reject: { backgroundColor: '#EF4444' },
});
