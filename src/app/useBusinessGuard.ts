import { CommonActions, StackActions } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useAuth } from '@/core/auth/useAuth';
import { navigationRef } from '@/core/navigation/navigationRef';
import { isBehindBusinessLock } from './routeTable';

const REOPEN_DELAY_MS = 350;

interface InterruptedRoute {
  name: string;
  params?: object;
}

/** Puts the lock screen in place of a locked business screen, and brings that screen back after unlocking. */
export function useBusinessGuard(): () => void {
  const { isBusinessLocked, businessUnlocked, user } = useAuth();
  const isPro = user?.account_kind === 'pro';
  const interrupted = useRef<InterruptedRoute | null>(null);

  function check(): void {
    if (!isBusinessLocked() || !navigationRef.isReady()) return;
    const route = navigationRef.getCurrentRoute();
    if (!route || !isBehindBusinessLock(route.name)) return;
    // Unlocking leads to the hub by itself.
    interrupted.current = route.name === 'BusinessApps' ? null : { name: route.name, params: route.params };
    navigationRef.dispatch(StackActions.replace('BusinessUnlock'));
  }

  const onLockChange = useEffectEvent((): (() => void) | undefined => {
    if (isBusinessLocked()) {
      check();
      return undefined;
    }
    const route = businessUnlocked ? interrupted.current : null;
    if (!route) return undefined;
    interrupted.current = null;
    const timer = setTimeout(() => {
      if (navigationRef.isReady() && !isBusinessLocked()) navigationRef.dispatch(CommonActions.navigate(route.name, route.params));
    }, REOPEN_DELAY_MS);
    return () => clearTimeout(timer);
  });

  useEffect(() => onLockChange(), [businessUnlocked, isPro]);

  return check;
}
