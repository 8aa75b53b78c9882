import type { TypedSearch } from '@/core/hooks/useTypedSearch';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

/** Why there are no rows below a field that has been searched for. */
export function SearchNote({ search, isAsked }: { search: TypedSearch<unknown>; isAsked: boolean }) {
  const { t } = useTranslation();
  if (!isAsked || search.isSearching || search.rows.length > 0) return null;
  return (
    <Text variant="caption" color={search.failed ? 'danger' : 'secondary'}>
      {t(search.failed ? 'transit.errorLoad' : 'addressSearch.noResults')}
    </Text>
  );
}
