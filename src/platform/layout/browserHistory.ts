import type { BrowserHistory, HistoryStack, OnBrowserBack } from './browserHistory.types';

/** The phone has its own back gesture and button. */
export function followBrowserHistory<State>(_stack: HistoryStack<State>): BrowserHistory<State> {
  return { follow: () => () => {}, changed: () => {}, forget: () => {} };
}

export const onBrowserBack: OnBrowserBack = () => () => {};
