import { useEffect, useState } from 'react';
import { datingApi } from '@/core/api/datingApi';
import type { CompatibleMember } from '@/core/api/records/rooms';
import { useAuth } from '@/core/auth/useAuth';

const nobody: ReadonlyMap<number, CompatibleMember> = new Map();

/** Who of these people matches the user, asked for again when there are others among them. */
export function useCompatibleMembers(userIds: readonly number[]): ReadonlyMap<number, CompatibleMember> {
  const { token, user } = useAuth();
  const [compatible, setCompatible] = useState(nobody);
  const asked = [...new Set(userIds)]
    .filter((id) => id !== user?.id)
    .sort((a, b) => a - b)
    .join();

  useEffect(() => {
    if (!token || !asked) return;
    let isCurrent = true;
    datingApi.compatMap(token, asked.split(',').map(Number)).then(
      (answer) => isCurrent && setCompatible(new Map(answer.compatible.map((member) => [member.userId, member]))),
      () => {},
    );
    return () => {
      isCurrent = false;
    };
  }, [token, asked]);

  return compatible;
}
