import { createContext, useContext } from 'react';
import type { AccessibilityActionEvent } from 'react-native';

export interface OtherAction {
  label: string;
  run: () => unknown;
}

/** What a swipe over the row does, for everything in it that is pressed. */
export const RowActions = createContext<readonly OtherAction[]>([]);

interface KeyPress {
  key?: string;
  shiftKey?: boolean;
  preventDefault: () => void;
  stopPropagation: () => void;
}

/**
 * For those who neither hold nor swipe: a screen reader lists the actions, and a keyboard has Shift and Enter for what
 * holding does.
 */
export function useOtherActions(held: OtherAction | undefined): object {
  const beside = useContext(RowActions).map((action, index) => ({ name: `beside ${index}`, ...action }));
  const actions = held ? [{ name: 'longpress', ...held }, ...beside] : beside;
  return {
    ...(actions.length > 0 && {
      accessibilityActions: actions.map(({ name, label }) => ({ name, label })),
      onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
        void actions.find(({ name }) => name === nativeEvent.actionName)?.run(),
    }),
    ...(held && {
      'aria-keyshortcuts': 'Shift+Enter',
      onKeyDownCapture(event: KeyPress) {
        if (event.key !== 'Enter' || !event.shiftKey) return;
        // The press itself would follow.
        event.preventDefault();
        event.stopPropagation();
        held.run();
      },
    }),
  };
}
