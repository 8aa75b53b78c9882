import { CommonActions, type Route } from '@react-navigation/native';
import { renewWhatIsInView } from '@/core/hooks/useLoaded';
import { navigationRef } from '@/core/navigation/navigationRef';
import { coverDialogs } from '@/core/ui/over/dialog';
import { leaveLayers } from '@/core/ui/over/layers';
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

const CONVERSATIONS: ReadonlySet<string> = new Set(['Room', 'DmChat', 'GroupChat']);

/** Names may differ, and numbers say whose or which it is. */
const isAbout = (shown: object = {}, given: object) =>
  Object.entries(given).every(([name, value]) => typeof value !== 'number' || (shown as Record<string, unknown>)[name] === value);

const isSame = (shown: Route<string> | undefined, before: Route<string>) =>
  shown?.key === before.key && isAbout(shown.params, before.params ?? {});

/** A notification says less about a conversation than was known when it was opened, and may not even name it. */
function withKnown(name: string, given: object): object {
  const open = navigationRef.getRootState()?.routes.findLast((route) => route.name === name && isAbout(route.params, given));
  if (!open) return given;
  const told = Object.entries(given).filter(([, value]) => value !== null && value !== '');
  return { ...open.params, ...Object.fromEntries(told) };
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
    const isConversation = CONVERSATIONS.has(name);
    const before = navigationRef.getCurrentRoute();
    // It may leave the page as well, which is then opened again.
    if (before?.name === name && (!isConversation || isAbout(before.params, params ?? {}))) leaveLayers();
    navigationRef.dispatch(CommonActions.navigate(name, isConversation ? withKnown(name, params ?? {}) : params));
    if (!before) return;
    if (isSame(navigationRef.getCurrentRoute(), before)) renewWhatIsInView();
    else coverDialogsOf(before);
  },
};
