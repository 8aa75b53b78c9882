import { navigationRef } from './navigationRef';
import { saveNavState } from './navStateStore';

/** Screens that change the account themselves and go on afterwards. */
const KEPT_ROUTES: ReadonlySet<string> = new Set([
  'BusinessApps',
  'BusinessReconnectPro',
  'BusinessCreatePro',
  'BusinessUnlock',
  'BusinessSetPassword',
]);

/** Leaves nothing of the former account's screens open, and remembers that as the new account's place. */
export function pruneNavigationAfterAccountChange(userId: number): void {
  const current = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  if (!current) return;
  const { routes, index, routeNames } = current;
  const [first] = routes;
  const focused = routes[index];
  const pruned = [
    // With its key the home screen goes on as it is.
    first?.name === 'Rooms' ? first : { name: 'Rooms' },
    ...(focused && KEPT_ROUTES.has(focused.name) ? [focused] : []),
  ];
  const state = { index: pruned.length - 1, routes: pruned };
  // Right after a sign-out the signed-out screens still stand, and there is no home among them.
  if (routeNames.includes('Rooms')) navigationRef.reset(state as Parameters<typeof navigationRef.reset>[0]);
  void saveNavState(state, userId);
}
