import { useEffect, useEffectEvent, useState } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { navigationRef } from '@/core/navigation/navigationRef';
import { loadNavState, type NavState } from '@/core/navigation/navStateStore';
import { needsRecoveryScreen } from './recoveryCheck';

interface UserPlace {
  /** Whose place this is; null while nobody is signed in. */
  userId: number | null;
  recoveryDue: boolean;
  savedState: NavState | undefined;
}

const nobodysPlace: UserPlace = { userId: null, recoveryDue: false, savedState: undefined };

/** Where the signed-in user left the app, or null while it is being read. */
export function useUserPlace(): UserPlace | null {
  const { isLoading, token, user } = useAuth();
  const activeId = token && user ? user.id : null;
  const [place, setPlace] = useState(nobodysPlace);

  const load = useEffectEvent(async (isCurrent: () => boolean) => {
    if (!user || activeId === null) {
      setPlace(nobodysPlace);
      return;
    }
    if (place.userId === activeId) return;
    if (place.userId !== null) {
      // A switch between accounts keeps the open stack.
      setPlace({ ...nobodysPlace, userId: activeId });
      const due = await needsRecoveryScreen(user);
      if (due && isCurrent() && navigationRef.isReady() && navigationRef.getCurrentRoute()?.name === 'Rooms') {
        navigationRef.navigate('AccountRecovery');
      }
      return;
    }
    const [recoveryDue, savedState] = await Promise.all([needsRecoveryScreen(user), loadNavState(activeId)]);
    if (isCurrent()) setPlace({ userId: activeId, recoveryDue, savedState });
  });

  useEffect(() => {
    let current = true;
    if (!isLoading) void load(() => current);
    return () => void (current = false);
  }, [isLoading, activeId]);

  // Derived, so that the first redraw with a token already waits: the signed-in stack must not flash up before.
  if (isLoading || (activeId !== null && place.userId === null)) return null;
  return activeId === null ? nobodysPlace : place;
}
