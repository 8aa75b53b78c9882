import { useState } from 'react';
import { businessApi } from '@/core/api/businessApi';
import { apiErrorStatus } from '@/core/api/errorTexts';
import type { QuoteDetail } from '@/core/api/records/sales';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { Button } from '@/core/ui/Button';
import { ChoiceSheet } from '@/core/ui/fields/ChoiceSheet';
import { showDialog, type DialogOptions } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { PromptModal } from '../shared/PromptModal';
import { useProRequest } from '../shared/useProRequest';
import { CLIENT_LANGUAGES } from '../shared/clientLanguages';

const ALREADY_DECIDED = 409;

interface QuoteActionsProps {
  quote: QuoteDetail;
  onChanged: () => Promise<void>;
}

/** A draft is sent, a sent quote is decided on, an accepted one becomes an invoice. */
export function QuoteActions({ quote: { id, status, client_email, language }, onChanged }: QuoteActionsProps) {
  const { t } = useTranslation();
  const ask = useProRequest();
  const { busy, run } = useBusyAction();
  const [open, setOpen] = useState<'languages' | 'reason' | null>(null);
  /** Written for a refusal that may not have arrived. */
  const [reason, setReason] = useState('');

  /** What failed may have been done all the same, when only the answer was lost: the quote is read again. */
  function fail(message: string): void {
    void showDialog({ title: t('common.error'), message });
    void onChanged();
  }
  const confirm = (question: DialogOptions, label: string, action: () => unknown) =>
    void showDialog({
      ...question,
      buttons: [
        { label: t('common.cancel'), style: 'cancel' },
        { label, onPress: action },
      ],
    });

  function chooseLanguage(): void {
    if (client_email) setOpen('languages');
    else void showDialog({ title: t('devisDetail.sendTitle'), message: t('devisDetail.noEmail') });
  }
  function send(code: string): void {
    const label = CLIENT_LANGUAGES.find(({ value }) => value === code)?.label ?? code;
    const lines = [
      t('devisDetail.sendConfirm', { email: client_email ?? '' }),
      t('devisDetail.sendLanguageLine', { language: label }),
    ];
    confirm({ title: t('devisDetail.sendTitle'), message: lines.join('\n\n') }, t('devisDetail.sendAction'), () =>
      run(
        async () => {
          await ask((token) => businessApi.sendDevis(token, id, { language: code }));
          await onChanged();
        },
        () => fail(t('devisDetail.sendError')),
      ),
    );
  }

  /** The client may have been faster, or somebody else of the company. */
  const decide = (write: (token: string) => Promise<unknown>) =>
    run(async () => {
      try {
        await ask(write);
        setReason('');
      } catch (failure) {
        if (apiErrorStatus(failure) !== ALREADY_DECIDED) return fail(t('devisDetail.actionError'));
        void showDialog({ title: t('devisDetail.alreadyDecidedTitle'), message: t('devisDetail.alreadyDecided') });
      }
      await onChanged();
    });
  const accept = () =>
    confirm(
      { title: t('devisDetail.acceptTitle'), message: t('devisDetail.acceptConfirm') },
      t('devisDetail.acceptAction'),
      () => decide((token) => businessApi.acceptDevis(token, id)),
    );
  function refuse(text: string): void {
    setReason(text);
    void decide((token) => businessApi.refuseDevis(token, id, text));
  }

  const convert = () =>
    confirm(
      { title: t('devisDetail.convertTitle'), message: t('devisDetail.convertConfirm') },
      t('devisDetail.convertAction'),
      () =>
        run(
          async () => {
            const { document_number } = await ask((token) => businessApi.convertDevisToInvoice(token, id));
            const message = document_number
              ? t('devisDetail.convertSuccess', { number: document_number })
              : t('devisDetail.convertSuccessDraft');
            void showDialog({ title: '✅', message });
            await onChanged();
          },
          () => fail(t('devisDetail.actionError')),
        ),
    );

  return (
    <>
      {status === 'draft' ? (
        <Button label={`📤 ${t('devisDetail.sendAction')}`} loading={busy} onPress={chooseLanguage} />
      ) : null}
      {status === 'sent' ? (
        <>
          <Button
            label={`✅ ${t('devisDetail.acceptAction')}`}
            loading={busy}
            onPress={accept}
            style={{ backgroundColor: '#10B981' }}
          />
          <Button
            variant="danger"
            label={`❌ ${t('devisDetail.refuseAction')}`}
            disabled={busy}
            onPress={() => setOpen('reason')}
          />
        </>
      ) : null}
      {status === 'accepted' ? (
        <Button variant="outline" label={`🧾 ${t('devisDetail.convertAction')}`} disabled={busy} onPress={convert} />
      ) : null}
      <ChoiceSheet
        visible={open === 'languages'}
        title={t('devisDetail.sendLanguageTitle')}
        options={CLIENT_LANGUAGES}
        selected={CLIENT_LANGUAGES.some(({ value }) => value === language) ? language : 'fr'}
        onSelect={send}
        onClose={() => setOpen(null)}
      />
      <PromptModal
        visible={open === 'reason'}
        title={t('devisDetail.refuseTitle')}
        message={t('devisDetail.refusePrompt')}
        initialValue={reason}
        confirmLabel={t('devisDetail.refuseAction')}
        destructive
        onSubmit={refuse}
        onClose={() => setOpen(null)}
      />
    </>
  );
}
