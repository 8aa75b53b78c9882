import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '../../shared/nutritionApi';
import { useSend } from '@/core/hooks/useSend';
import { openLink } from '@/core/links/openLink';
import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';
import { copyText } from '@/platform/phone/clipboard';
import { mailLink } from './mailLink';

const EMPTY_REPORT =
  '⚠️ Le compte-rendu est vide. Vérifiez que votre profil nutritionnel est bien renseigné, puis réessayez.';

interface ShownReport {
  text: string;
  generatedAt: string | null;
}

/** The summary for the doctor; it lives as long as the screen, and only the user sends it. */
export function useDoctorReport() {
  const [error, setError] = useState<string | null>(null);
  const generating = useSend((failure) => {
    const message = errorMessage(failure, 'Impossible de générer le compte-rendu. Réessayez.', 'belowLimit');
    setError(message);
    return message;
  });
  const [report, setReport] = useState<ShownReport | null>(null);
  const [isRead, setIsRead] = useState(false);
  const [email, setEmail] = useState('');
  const [isEditingEmail, setIsEditingEmail] = useState(false);

  const generate = (): void => {
    setError(null);
    setReport(null);
    setIsRead(false);
    generating.send(nutritionApi.getDoctorReport, (written) => {
      setReport({ text: written.report || EMPTY_REPORT, generatedAt: written.generated_at ?? null });
      if (written.doctor_email) setEmail(written.doctor_email);
    });
  };

  const copy = async (): Promise<void> => {
    if (report && (await copyText(report.text))) {
      void showDialog({ title: i18n.t('nutrition.doctorCopied'), message: i18n.t('nutrition.doctorCopiedMsg') });
    }
  };

  const sendByMail = async (): Promise<void> => {
    if (!isRead || !report) return;
    const address = email.trim();
    if (!address) {
      setIsEditingEmail(true);
      void showDialog({ title: i18n.t('nutrition.doctorEmailMissing') });
    } else if (address.includes('@')) {
      await openLink(mailLink(address, report.text), ['mailto']);
    } else {
      void showDialog({ title: i18n.t('nutrition.doctorEmailInvalid') });
    }
  };

  return {
    report,
    error,
    isGenerating: generating.busy,
    generate,
    isRead,
    setIsRead,
    email,
    setEmail,
    isEditingEmail,
    setIsEditingEmail,
    copy,
    sendByMail,
  };
}
