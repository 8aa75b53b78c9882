import { dmApi } from '@/core/api/dmApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';

/** Whom the user has blocked. */
export function useBlockedPeople() {
  const { token } = useAuth();
  const { data, failure, reload, change } = useLoaded(['blocked'], async (access) => {
    return (await dmApi.listBlocked(access)).blocked;
  });

  async function unblock(id: number): Promise<void> {
    if (!token) return;
    await dmApi.unblock(token, id);
    change((people) => people.filter((person) => person.id !== id));
  }

  return { people: data, hasFailed: Boolean(failure), reload, unblock };
}
