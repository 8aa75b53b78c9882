import { StyleSheet, View } from 'react-native';
import { businessApi } from '@/core/api/businessApi';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { showDialog } from '@/core/ui/over/dialog';
import { Facts } from '@/core/ui/Facts';
import { FormPage } from '@/core/ui/FormPage';
import { useTranslation } from '@/i18n';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { useProRequest } from '../shared/useProRequest';
import { InternalNotes } from '../shared/InternalNotes';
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
  const ask = useProRequest();
  const invoice = useLoaded(['invoice', invoiceId], (token) => loadInvoice(token, invoiceId), { as: 'business' });
  if (!invoice.data) return <ProPlaceholder {...invoice} missingText={t('business.errorGeneric')} />;

  const { document, notes } = invoice.data;
  async function decide(decision: 'approveInvoice' | 'rejectInvoice'): Promise<void> {
    const answer = await ask((token) => businessApi[decision](token, invoiceId));
    invoice.change((now) => now && { ...now, document: answer.document });
  }
  async function addNote(body: string): Promise<void> {
    const { note } = await ask((token) => businessApi.addInvoiceNote(token, invoiceId, body));
    invoice.change((now) => now && { ...now, notes: [...now.notes, note] });
  }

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
      {document.status === AWAITING_REVIEW ? <Decision onDecide={decide} onFailure={invoice.reload} /> : null}
      <InternalNotes
        about={`invoice ${invoiceId}`}
        title={t('invoicesList.notes')}
        placeholder={t('invoicesList.addNote')}
        sendLabel={t('invoicesList.noteSubmit')}
        notes={notes.map(({ id, body, created_at }, index) => ({ key: id ?? `at ${index}`, text: body, at: created_at }))}
        onAdd={addNote}
      />
    </FormPage>
  );
}

interface DecisionProps {
  onDecide: (decision: 'approveInvoice' | 'rejectInvoice') => Promise<void>;
  /** Somebody else may have decided, or the answer was lost on its way. */
  onFailure: () => Promise<void>;
}

function Decision({ onDecide, onFailure }: DecisionProps) {
  const { t } = useTranslation();
  const { busy, run } = useBusyAction();
  const decide = (decision: 'approveInvoice' | 'rejectInvoice') =>
    run(
      () => onDecide(decision),
      () => {
        void showDialog({ title: t('business.errorGeneric') });
        void onFailure();
      },
    );
  const confirmRejection = () =>
    void showDialog({
      title: t('invoicesList.rejectConfirmTitle'),
      message: t('invoicesList.rejectConfirmMsg'),
      buttons: [
        { label: t('common.cancel'), style: 'cancel' },
        { label: t('invoicesList.reject'), style: 'destructive', onPress: () => decide('rejectInvoice') },
      ],
    });
  return (
    <View style={styles.decision}>
      <Button
        label={t('invoicesList.approve')}
        disabled={busy}
        onPress={() => void decide('approveInvoice')}
        style={[styles.choice, styles.approve]}
      />
      <Button
        label={t('invoicesList.reject')}
        disabled={busy}
        onPress={confirmRejection}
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
