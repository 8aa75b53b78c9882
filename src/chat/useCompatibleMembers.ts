import { useEffect, useRef, useState } from 'react';
import { datingApi } from '@/core/api/datingApi';
import type { CompatibleMember } from '@/core/api/records/rooms';
import { useAuth } from '@/core/auth/useAuth';

type Matches = ReadonlyMap<number, CompatibleMember>;
const nobody: Matches = new Map();

/** Who of these people matches the user; each is asked about once. */
export function useCompatibleMembers(userIds: readonly number[]): Matches {
  const { token, user } = useAuth();
  const [compatible, setCompatible] = useState(nobody);
  const answered = useRef({ token, ids: new Set<number>(), matches: nobody });
  const wanted = [...new Set(userIds)]
    .filter((id) => id !== user?.id)
    .sort((a, b) => a - b)
    .join();

  useEffect(() => {
    if (!token || !wanted) return;
    if (answered.current.token !== token) answered.current = { token, ids: new Set(), matches: nobody };
    const own = answered.current;
    const asked = wanted.split(',').map(Number).filter((id) => !own.ids.has(id));
    for (const id of asked) own.ids.add(id);
    datingApi.compatMap(token, asked).then(
      (answer) => {
        own.matches = new Map([...own.matches, ...answer.compatible.map((member) => [member.userId, member] as const)]);
        if (own === answered.current) setCompatible(own.matches);
      },
      () => {
        for (const id of asked) own.ids.delete(id);
      },
    );
  }, [token, wanted]);

  return compatible;
}
