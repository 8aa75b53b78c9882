import { useEffect, useEffectEvent, useState } from 'react';
import type { AuthUser } from '@/core/api/records/account';
import { useAuth } from '@/core/auth/useAuth';
import { navigationRef } from '@/core/navigation/navigationRef';
import { loadNavState, type NavState } from '@/core/navigation/navStateStore';
import { needsRecoveryScreen } from './recoveryCheck';

interface UserPlace {
  /** Whose place this is; null while nobody is signed in. */
  userId: number | null;
  /** Taken over from another account while signed in: the open stack stays. */
  switched: boolean;
  recoveryDue: boolean;
  savedState: NavState | undefined;
}

const nobodysPlace: UserPlace = { userId: null, switched: false, recoveryDue: false, savedState: undefined };

async function readPlace(user: AuthUser): Promise<UserPlace> {
  const [recoveryDue, savedState] = await Promise.all([needsRecoveryScreen(user), loadNavState(user.id)]);
  return { userId: user.id, switched: false, recoveryDue, savedState };
}

/** Where the signed-in user left the app, or null while it is being read. */
export function useUserPlace(): UserPlace | null {
  const { isLoading, token, user } = useAuth();
  const activeId = token && user ? user.id : null;
  const [place, setPlace] = useState(nobodysPlace);

  if (!isLoading && place.userId !== null && place.userId !== activeId) {
    setPlace(activeId === null ? nobodysPlace : { ...nobodysPlace, userId: activeId, switched: true });
  }

  const read = useEffectEvent(() => user && readPlace(user));

  const askForRecovery = useEffectEvent(async (isCurrent: () => boolean) => {
    if (!user || !(await needsRecoveryScreen(user)) || !isCurrent() || !navigationRef.isReady()) return;
    if (navigationRef.getCurrentRoute()?.name === 'Rooms') navigationRef.navigate('AccountRecovery');
  });

  const unread = !isLoading && activeId !== null && place.userId === null;
  useEffect(() => {
    let current = true;
    if (unread) void read()?.then((found) => current && setPlace(found));
    return () => void (current = false);
  }, [unread, activeId]);

  useEffect(() => {
    let current = true;
    if (place.switched) void askForRecovery(() => current);
    return () => void (current = false);
  }, [place.switched, place.userId]);

  // Derived, so that the first redraw with a token already waits: the signed-in stack must not flash up before.
  return isLoading || unread ? null : place;
}
