/** What the history buttons of a browser need to know of a stack of screens. */
export interface HistoryStack<State> {
  /** How many screens lie on each other. */
  depth(state: State): number;
  /** Leaves that many screens; false when nothing could be left. */
  back(screens: number): boolean;
  /** Shows a state that was left before; false when it can't be shown any more. */
  restore(state: State): boolean;
}

export interface BrowserHistory<State> {
  /** Listens to the buttons until the returned function is called. */
  follow(): () => void;
  changed(state: State): void;
  /** What was left before can't be gone forward to any more. */
  forget(): void;
}

/**
 * Until the returned function is called, the browser's back button does this and leaves the screens as they are: for what
 * lies over them. The one that came last goes first.
 */
export type OnBrowserBack = (action: () => void) => () => void;
