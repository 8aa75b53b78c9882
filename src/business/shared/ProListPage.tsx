import { useAuth } from '@/core/auth/useAuth';
import { ListPage, type ListPageProps } from '@/core/ui/ListPage';
import { Screen } from '@/core/ui/Screen';
import { useTranslation } from '@/i18n';
import { LoadError } from './LoadError';

/** A list of the company's, with the business area's own page for one that could not be loaded. */
export function ProListPage<Row>(page: ListPageProps<Row>) {
  const { t } = useTranslation();
  const { loaded, rows, above } = page;
  const { businessAdminToken } = useAuth();
  if (rows || (businessAdminToken && !loaded.failure)) return <ListPage failureText={t('pro.loadError')} {...page} />;
  return (
    <Screen>
      {above}
      <LoadError noSession={!businessAdminToken} onRetry={loaded.reload} />
    </Screen>
  );
}
