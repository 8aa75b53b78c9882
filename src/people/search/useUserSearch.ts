import { useState } from 'react';
import type { UserSearchResult } from '@/core/api/records/people';
import { usersApi } from '@/core/api/usersApi';
import { useTypedSearch } from '@/core/hooks/useTypedSearch';

const SHORTEST_QUERY = 2;

export type UserSearch = ReturnType<typeof useUserSearch>;

/** Finds people by name while it is being typed; a filter alone lists everybody whom it lets through. */
export function useUserSearch(isExcluded: (user: UserSearchResult) => boolean = () => false) {
  const [query, setQuery] = useState('');
  const [filterDm, setFilterDm] = useState(false);
  const [filterRoom, setFilterRoom] = useState(false);
  const typed = query.trim();
  const asks = typed.length >= SHORTEST_QUERY || filterDm || filterRoom;
  const { rows, failed, isSearching } = useTypedSearch(
    asks ? typed : null,
    async (token, text) => (await usersApi.search(token, text, { filterDm, filterRoom })).users,
    { about: [filterDm, filterRoom], emptyAsks: true },
  );
  return {
    query,
    setQuery,
    filters: { filterDm, onChangeFilterDm: setFilterDm, filterRoom, onChangeFilterRoom: setFilterRoom },
    isSearching,
    failed,
    /** Null while nothing is being looked for. */
    results: asks ? rows.filter((user) => !isExcluded(user)) : null,
  };
}
