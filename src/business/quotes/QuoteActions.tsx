import { useState } from 'react';
import { businessApi } from '../shared/businessApi';
import { apiErrorStatus } from '@/core/api/errorTexts';
import type { QuoteDetail } from './records';
import { useSend } from '@/core/hooks/useSend';
import { Button } from '@/core/ui/Button';
import { ChoiceSheet } from '@/core/ui/fields/ChoiceSheet';
import { confirm } from '@/core/ui/over/confirm';
import { showDialog } from '@/core/ui/over/dialog';
import { type TextKey, useTranslation } from '@/i18n';
import { PromptModal } from '../shared/PromptModal';
import { CLIENT_LANGUAGES } from '../shared/clientLanguages';

const ALREADY_DECIDED = 409;

interface QuoteActionsProps {
  quote: QuoteDetail;
  onChanged: () => Promise<void>;
}

/** A draft is sent, a sent quote is decided on, an accepted one becomes an invoice. */
export function QuoteActions({ quote: { id, status, client_email, language }, onChanged }: QuoteActionsProps) {
  const { t } = useTranslation();
  const [open, setOpen] = useState<'languages' | 'reason' | null>(null);
  /** Written for a refusal that may not have arrived. */
  const [reason, setReason] = useState('');

  /** What failed may have been done all the same, when only the answer was lost. */
  const failing = (text: TextKey) => () => {
    void onChanged();
    return t(text);
  };
  const { busy, send } = useSend(failing('devisDetail.actionError'), { as: 'business' });
  /** The client may have been faster, or somebody else of the company. */
  const decide = (write: (token: string) => Promise<unknown>, done: () => unknown) =>
    send(write, done, {
      words(failure) {
        const message = failing('devisDetail.actionError')();
        if (apiErrorStatus(failure) !== ALREADY_DECIDED) return message;
        return { title: t('devisDetail.alreadyDecidedTitle'), message: t('devisDetail.alreadyDecided') };
      },
    });

  function chooseLanguage(): void {
    if (client_email) setOpen('languages');
    else void showDialog({ title: t('devisDetail.sendTitle'), message: t('devisDetail.noEmail') });
  }
  async function mail(code: string): Promise<void> {
    const label = CLIENT_LANGUAGES.find(({ value }) => value === code)?.label ?? code;
    const lines = [
      t('devisDetail.sendConfirm', { email: client_email ?? '' }),
      t('devisDetail.sendLanguageLine', { language: label }),
    ];
    const question = { title: t('devisDetail.sendTitle'), message: lines.join('\n\n'), yes: t('devisDetail.sendAction') };
    if (!(await confirm(question))) return;
    send(
      (token) => businessApi.sendDevis(token, id, { language: code }),
      onChanged,
      { words: failing('devisDetail.sendError') },
    );
  }

  async function accept(): Promise<void> {
    const [title, message] = [t('devisDetail.acceptTitle'), t('devisDetail.acceptConfirm')];
    if (!(await confirm({ title, message, yes: t('devisDetail.acceptAction') }))) return;
    decide((token) => businessApi.acceptDevis(token, id), onChanged);
  }
  function refuse(text: string): void {
    setReason(text);
    decide(
      (token) => businessApi.refuseDevis(token, id, text),
      () => {
        setReason('');
        return onChanged();
      },
    );
  }

  async function convert(): Promise<void> {
    const [title, question] = [t('devisDetail.convertTitle'), t('devisDetail.convertConfirm')];
    if (!(await confirm({ title, message: question, yes: t('devisDetail.convertAction') }))) return;
    send(
      (token) => businessApi.convertDevisToInvoice(token, id),
      ({ document_number }) => {
        const message = document_number
          ? t('devisDetail.convertSuccess', { number: document_number })
          : t('devisDetail.convertSuccessDraft');
        void showDialog({ title: '✅', message });
        return onChanged();
      },
    );
  }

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
            onPress={() => void accept()}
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
        <Button variant="outline" label={`🧾 ${t('devisDetail.convertAction')}`} disabled={busy} onPress={() => void convert()} />
      ) : null}
      <ChoiceSheet
        visible={open === 'languages'}
        title={t('devisDetail.sendLanguageTitle')}
        options={CLIENT_LANGUAGES}
        selected={CLIENT_LANGUAGES.some(({ value }) => value === language) ? language : 'fr'}
        onSelect={(code) => void mail(code)}
        onClose={() => setOpen(null)}
      />
      <PromptModal
        visible={open === 'reason'}
        place={`refusal of quote ${id}`}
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
