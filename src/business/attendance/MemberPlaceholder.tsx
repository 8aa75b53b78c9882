import { errorMessage } from '@/core/api/errorTexts';
import type { Loaded } from '@/core/hooks/useLoaded';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { Screen } from '@/core/ui/Screen';
import { useTranslation } from '@/i18n';

/** Until there is something to show; the service says why somebody is no member of a team. */
export function MemberPlaceholder({ failure, reload }: Pick<Loaded<unknown>, 'failure' | 'reload'>) {
  const { t } = useTranslation();
  return (
    <Screen>
      {failure ? (
        <LoadFailure message={errorMessage(failure, t('attendance.notActivated'))} onRetry={reload} />
      ) : (
        <Loading />
      )}
    </Screen>
  );
}
