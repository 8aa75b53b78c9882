import { errorMessage } from '@/core/api/errorTexts';
import { ReadableError } from '@/core/api/ReadableError';
import { useSend } from '@/core/hooks/useSend';
import { openLink } from '@/core/links/openLink';
import { useTranslation } from '@/i18n';
import { API_BASE_URL } from '@/platform/settings';

/** Opens a file of the service's by its path there; any other text could lead to another host. */
export async function openPaper(path: unknown): Promise<boolean> {
  return typeof path === 'string' && /^\/(?![/\\])/.test(path) && openLink(API_BASE_URL + path);
}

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
