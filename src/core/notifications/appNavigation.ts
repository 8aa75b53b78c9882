import { CommonActions, type Route } from '@react-navigation/native';
import { navigationRef } from '@/core/navigation/navigationRef';
import { coverDialogs } from '@/core/ui/over/dialog';
import type { Destination } from './steps';

/** The open screens, for whoever stands outside of them. */
export interface AppNavigation {
  isReady(): boolean;
  focusedRoute(): string | undefined;
  /** Whether the screen lies in the stack, in front or under others. */
  isOpen(name: string): boolean;
  /** False for a signed-in screen while the signed-out ones are there. */
  hasRoute(name: string): boolean;
  open(destination: Destination): void;
}

/** Names may differ, and numbers say whose or which it is. */
function isSame(shown: Route<string> | undefined, before: Route<string>): boolean {
  const now = (shown?.params ?? {}) as Record<string, unknown>;
  const isOther = ([name, value]: [string, unknown]) => typeof value === 'number' && now[name] !== value;
  return shown?.key === before.key && !Object.entries(before.params ?? {}).some(isOther);
}

/** What was asked on a screen waits until it is in front again; where it never will be, until it has been left. */
function coverDialogsOf(before: Route<string>): void {
  const isBack = () =>
    isSame(navigationRef.getCurrentRoute(), before) ||
    !navigationRef.getRootState()?.routes.some(({ key }) => key === before.key);
  if (isBack()) return;
  const uncover = coverDialogs();
  const stop = navigationRef.addListener('state', () => {
    if (!isBack()) return;
    stop();
    uncover();
  });
}

export const appNavigation: AppNavigation = {
  isReady: () => navigationRef.isReady(),
  focusedRoute: () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined),
  isOpen: (name) => navigationRef.getRootState()?.routes.some((route) => route.name === name) ?? false,
  hasRoute(name) {
    const names: readonly string[] | undefined = navigationRef.getRootState()?.routeNames;
    return !names || names.includes(name);
  },
  open([name, params]) {
    const before = navigationRef.getCurrentRoute();
    // A notification says less about a room than was known when it was opened.
    navigationRef.dispatch(CommonActions.navigate(name, params, { merge: name === 'Room' }));
    if (before) coverDialogsOf(before);
  },
};
