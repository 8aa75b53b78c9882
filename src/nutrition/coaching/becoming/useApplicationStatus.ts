import { nutritionApi } from '../../shared/nutritionApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { showDialog } from '@/core/ui/over/dialog';
import { useShownError } from '@/core/ui/over/showError';
import { useTranslation } from '@/i18n';
import { formWith } from '../../shared/upload';
import { discardFile } from '@/platform/files/localFile';
import { pickPaper, type PaperKey } from './documents';

export function useApplicationStatus() {
  const { t } = useTranslation();
  const { busy, send } = useSend(t('nutrition.coachStatusDocError'));
  const { data, failure, isLoading, reload } = useLoaded(['my application'], nutritionApi.getMyApplication);

  useShownError(failure, t('nutrition.coachStatusLoadError'));

  async function pickAndSend(token: string, key: PaperKey): Promise<boolean> {
    const file = await pickPaper();
    if (!file) return false;
    try {
      await nutritionApi.sendApplicationDocument(token, await formWith(key, file));
    } finally {
      discardFile(file.uri);
    }
    return true;
  }

  const resubmitDocument = (key: PaperKey) =>
    send(
      (token) => pickAndSend(token, key),
      (isSent) => {
        if (!isSent) return;
        void showDialog({ title: t('nutrition.coachStatusDocSent'), message: t('nutrition.coachStatusDocSentMsg') });
        void reload();
      },
    );

  return {
    /** Null for somebody who never applied, undefined while that is not known. */
    application: data && (data.application ?? null),
    isLoading: isLoading || (!data && !failure),
    reload,
    isSending: busy,
    resubmitDocument,
  };
}
