import type { NavigationState } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { navigationRef } from '@/core/navigation/navigationRef';
import { newInPlace } from '@/core/navigation/newInPlace';
import { isBehindBusinessLock } from './routeTable';

const REOPEN_DELAY_MS = 350;

const HUB = 'BusinessApps';
const LOCK = 'BusinessUnlock';
/** The hub opens by itself after unlocking, and a first password may have been set on the way. */
const LEFT_CLOSED: ReadonlySet<string> = new Set([HUB, 'BusinessSetPassword']);

type Routes = NavigationState['routes'];

const openScreens = (): Routes => navigationRef.getRootState()?.routes ?? [];

function lay(routes: object[]): void {
  const state = navigationRef.getRootState();
  if (state) navigationRef.reset({ ...state, routes: newInPlace(state.routes, routes as Routes), index: routes.length - 1 });
}

/** Puts the lock screen in place of a locked business screen, and brings that screen back after unlocking. */
export function useBusinessGuard(): () => void {
  const { isBusinessLocked, businessUnlocked, user } = useAuth();
  const isPro = user?.account_kind === 'pro';
  /** What lay above the hub, up to the screen in front; unlocking leads to the hub by itself. */
  const interrupted = useRef<Routes>([]);

  function check(): void {
    if (!isBusinessLocked() || !navigationRef.isReady()) return;
    const route = navigationRef.getCurrentRoute();
    if (!route || !isBehindBusinessLock(route)) return;
    const open = openScreens();
    const below = open.slice(0, -1);
    // A notification may have opened the screen above a lock, which goes on as it is, in front of whatever covered it.
    const lock = below.findIndex(({ name }) => name === LOCK);
    const under = lock < 0 ? below : below.slice(0, lock);
    const hub = under.findLastIndex(({ name }) => name === HUB);
    interrupted.current = LEFT_CLOSED.has(route.name) ? [] : [...(hub < 0 ? [] : under.slice(hub + 1)), ...open.slice(-1)];
    lay([...below.filter(({ name }) => name !== LOCK), below[lock] ?? { name: LOCK }]);
  }

  const onLockChange = useEffectEvent((): (() => void) | undefined => {
    if (isBusinessLocked()) {
      check();
      return undefined;
    }
    const screens = businessUnlocked ? interrupted.current : [];
    interrupted.current = [];
    if (screens.length === 0) return undefined;
    const timer = setTimeout(() => {
      if (!navigationRef.isReady() || isBusinessLocked()) return;
      const open = openScreens();
      lay([...open, ...screens.filter(({ key }) => !open.some((route) => route.key === key))]);
    }, REOPEN_DELAY_MS);
    return () => clearTimeout(timer);
  });

  useEffect(() => onLockChange(), [businessUnlocked, isPro]);

  return check;
}
