import type { BrowserHistory, HistoryStack, OnBrowserBack } from './browserHistory.types';

/** The page's own entries, without those that pages inside it have added. */
interface PageEntries {
  entries(): { key: string }[];
  readonly currentEntry: { index: number } | null;
  traverseTo(key: string): Record<'committed' | 'finished', Promise<unknown>>;
}

/** A step that leads nowhere, or only moves a page inside this one, is told by nothing. */
const LONGEST_STEP_MS = 1000;

const screenOf = (entry: { screen?: unknown } | null): number =>
  typeof entry?.screen === 'number' ? entry.screen : 0;

function step(screens: number): void {
  const { navigation } = window as { navigation?: PageEntries };
  const target = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + screens];
  if (!navigation || !target) return history.go(screens);
  for (const end of Object.values(navigation.traverseTo(target.key))) end.catch(() => {});
}

/** The last one lies on top. */
const actions: (() => void)[] = [];
let actionsChanged = (): void => {};

export const onBrowserBack: OnBrowserBack = (action) => {
  const own = () => action();
  actions.push(own);
  actionsChanged();
  return () => {
    actions.splice(actions.indexOf(own), 1);
    actionsChanged();
  };
};

/** One browser entry for each screen on the stack, so that back and forward move through it. */
export function followBrowserHistory<State>(stack: HistoryStack<State>): BrowserHistory<State> {
  const states: State[] = [];
  // After a reload the browser still stands where it was.
  let position = screenOf(history.state);
  let shown: State | undefined;
  /** Set while the browser follows a step of the app; it takes a moment, and no entry may be added meanwhile. */
  let following: ReturnType<typeof setTimeout> | undefined;
  let aim = 0;

  function follow(screens: number): void {
    aim = position + screens;
    following = setTimeout(() => {
      history.replaceState({ screen: aim }, '');
      arrive();
    }, LONGEST_STEP_MS);
    step(screens);
  }

  function arrive(): void {
    clearTimeout(following);
    following = undefined;
    catchUp();
  }

  /** Brings the browser to the depth that the app has reached. */
  function catchUp(): void {
    if (following !== undefined || shown === undefined) return;
    // A step of the screens before a change of account may have ended unheard.
    position = screenOf(history.state);
    const screen = stack.depth(shown) - 1;
    // On the first screen there must be something to go back from, or the page would be left.
    const depth = Math.max(screen, actions.length > 0 ? 1 : 0);
    if (depth < position) return follow(depth - position);
    if (depth > position) states.length = position + 1;
    for (; position < depth; position += 1) history.pushState({ screen: position + 1 }, '');
    states[screen] = shown;
  }

  function onPopState(event: PopStateEvent): void {
    const to = screenOf(event.state);
    if (following !== undefined) {
      if (to === aim) return arrive();
      // The user's own step has overtaken it.
      clearTimeout(following);
      following = undefined;
      position = aim;
    }
    if (to === position) return;
    const from = position;
    position = to;
    const action = to < from ? actions.at(-1) : undefined;
    if (action) {
      action();
      return follow(from - to);
    }
    const left = states[to];
    const moved = to < from ? stack.back(from - to) : left !== undefined && stack.restore(left);
    if (!moved) follow(from - to);
  }

  return {
    follow() {
      window.addEventListener('popstate', onPopState);
      actionsChanged = catchUp;
      return () => {
        actionsChanged = () => {};
        window.removeEventListener('popstate', onPopState);
        clearTimeout(following);
        following = undefined;
      };
    },
    changed(state) {
      shown = state;
      catchUp();
    },
    forget() {
      states.length = 0;
    },
  };
}
