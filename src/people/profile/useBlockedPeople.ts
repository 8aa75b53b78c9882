import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { dmApi } from '@/core/api/dmApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';

type Blocked = Awaited<ReturnType<typeof dmApi.listBlocked>>['blocked'];

/** Whom the user has blocked, read again each time the page comes into view. */
export function useBlockedPeople() {
  const { token } = useAuth();
  const [people, setPeople] = useState<Blocked | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const beginRequest = useLatestRequest();
  const isFocused = useIsFocused();

  useEffect(() => {
    if (!isFocused || !token) return;
    const isLatest = beginRequest();
    dmApi.listBlocked(token).then(
      ({ blocked }) => {
        if (!isLatest()) return;
        setPeople(blocked);
        setHasFailed(false);
      },
      () => isLatest() && setHasFailed(true),
    );
  }, [isFocused, token, attempt, beginRequest]);

  const reload = () => setAttempt((before) => before + 1);

  async function unblock(id: number): Promise<void> {
    if (!token) return;
    await dmApi.unblock(token, id);
    setPeople((rows) => rows && rows.filter((person) => person.id !== id));
    // A list that was asked for before would bring the row back.
    reload();
  }

  return { people, hasFailed, reload, unblock };
}
