import { useEffect, useEffectEvent } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { nutritionApi } from '@/core/api/nutritionApi';
import { useAuth } from '@/core/auth/useAuth';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { useLoaded } from '@/core/hooks/useLoaded';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { appendFile } from '@/platform/files/formFile';
import { discardFile } from '@/platform/files/localFile';
import { pickPaper, type PaperKey } from './documents';

export function useApplicationStatus() {
  const { t } = useTranslation();
  const { token } = useAuth();
  const sending = useBusyAction();
  const { data, failure, isLoading, reload } = useLoaded(['my application'], nutritionApi.getMyApplication);
  const explain = (message: string) => void showDialog({ title: t('nutrition.errorTitle'), message });

  const tellFailure = useEffectEvent(() => explain(t('nutrition.coachStatusLoadError')));
  useEffect(() => {
    if (failure) tellFailure();
  }, [failure]);

  const resubmitDocument = (key: PaperKey) =>
    sending.run(
      async () => {
        const file = await pickPaper();
        if (!file || !token) return;
        try {
          const form = new FormData();
          await appendFile(form, key, file);
          await nutritionApi.sendApplicationDocument(token, form);
        } finally {
          discardFile(file.uri);
        }
        void showDialog({ title: t('nutrition.coachStatusDocSent'), message: t('nutrition.coachStatusDocSentMsg') });
        void reload();
      },
      (problem) => explain(errorMessage(problem, t('nutrition.coachStatusDocError'))),
    );

  return {
    /** Null for somebody who never applied, undefined while that is not known. */
    application: data && (data.application ?? null),
    isLoading: isLoading || (!data && !failure),
    reload,
    isSending: sending.busy,
    resubmitDocument,
  };
}
