import { errorMessage } from '@/core/api/errorTexts';
import { ReadableError } from '@/core/api/ReadableError';
import { useSend } from '@/core/hooks/useSend';
import { useTranslation } from '@/i18n';
import { openPaper } from './openPaper';

/** Opens the paper whose link the service gives for it. */
export function useOpenPaper() {
  const { t } = useTranslation();
  const { send } = useSend((failure) => ({ title: t('common.error'), message: errorMessage(failure, '') }), {
    as: 'business',
    several: true,
  });
  return (askLink: (token: string) => Promise<{ url: unknown }>) =>
    send(async (token) => {
      const { url } = await askLink(token);
      if (!(await openPaper(url))) throw new ReadableError(t('common.unknownError'));
    });
}
