import { AppState } from 'react-native';
import type { AppForeground } from './appState.types';

const isInForeground = () => AppState.currentState !== 'background' && AppState.currentState !== 'inactive';

/** On the phone the open app, in the browser the visible page. */
export const appForeground: AppForeground = {
  isInForeground,
  onChange(listener) {
    let last = isInForeground();
    const subscription = AppState.addEventListener('change', () => {
      if (isInForeground() === last) return;
      last = !last;
      listener(last);
    });
    return () => subscription.remove();
  },
};
