import type { BrowserHistory, HistoryStack } from './browserHistory.types';

const screenOf = (entry: { screen?: unknown } | null): number =>
  typeof entry?.screen === 'number' ? entry.screen : 0;

/** One browser entry for each screen on the stack, so that back and forward move through it. */
export function followBrowserHistory<State>(stack: HistoryStack<State>): BrowserHistory<State> {
  const states: State[] = [];
  // After a reload the browser still stands where it was.
  let position = screenOf(history.state);
  /** Set while the browser only follows a step that the app has made. */
  let expected: number | null = null;

  function onPopState(event: PopStateEvent): void {
    const to = screenOf(event.state);
    if (expected !== null) {
      expected = null;
      return;
    }
    if (to === position) return;
    const from = position;
    position = to;
    const left = states[to];
    const moved = to < from ? stack.back(from - to) : left !== undefined && stack.restore(left);
    if (!moved) {
      position = from;
      expected = from;
      history.go(from - to);
    }
  }

  return {
    follow() {
      window.addEventListener('popstate', onPopState);
      return () => window.removeEventListener('popstate', onPopState);
    },
    changed(state) {
      const depth = stack.depth(state) - 1;
      if (depth > position) {
        states.length = position + 1;
        for (let screen = position + 1; screen <= depth; screen += 1) history.pushState({ screen }, '');
      } else if (depth < position) {
        expected = depth;
        history.go(depth - position);
      }
      position = depth;
      states[depth] = state;
    },
    forget() {
      states.length = 0;
    },
  };
}
