import type { AppForeground } from '../phone/appState.types';

const listeners = new Set<(inForeground: boolean) => void>();
let foreground = true;

export const appForeground: AppForeground = {
  isInForeground: () => foreground,
  onChange(listener) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

export function putInForeground(inForeground: boolean): void {
  if (foreground === inForeground) return;
  foreground = inForeground;
  for (const listener of listeners) listener(inForeground);
}
