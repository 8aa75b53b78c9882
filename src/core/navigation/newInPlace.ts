/** A call ends with its screen, and the lock would ask once more. */
const NEVER_BEGUN_ANEW: ReadonlySet<string> = new Set(['Call', 'BusinessUnlock']);

const newKey = (name: string) => `${name}-${Math.random().toString(36).slice(2)}`;

/**
 * A screen that is opened while it lies deeper in the stack would be moved to the top. Android's screens take a moved one
 * for one that leaves: it stays without its header or takes no more touches, and some phones end the app. So a new one
 * takes its place; where that can't be, those that it is lifted over begin anew below it.
 */
export function newInPlace<Route extends { key: string; name: string }>(before: readonly Route[], after: Route[]): Route[] {
  const top = after.at(-1);
  const place = before.findIndex(({ key }) => key === top?.key);
  if (!top || place < 0 || place >= after.length - 1) return after;
  const staysItself = NEVER_BEGUN_ANEW.has(top.name);
  return after.map((route, index) =>
    index >= place && (route === top) !== staysItself ? { ...route, key: newKey(route.name) } : route,
  );
}
