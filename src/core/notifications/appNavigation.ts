import { CommonActions } from '@react-navigation/native';
import { navigationRef } from '@/core/navigation/navigationRef';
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

export const appNavigation: AppNavigation = {
  isReady: () => navigationRef.isReady(),
  focusedRoute: () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined),
  isOpen: (name) => navigationRef.getRootState()?.routes.some((route) => route.name === name) ?? false,
  hasRoute(name) {
    const names: readonly string[] | undefined = navigationRef.getRootState()?.routeNames;
    return !names || names.includes(name);
  },
  open: ([name, params]) => navigationRef.dispatch(CommonActions.navigate(name, params)),
};
