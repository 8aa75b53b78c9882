import { UIManager } from 'react-native';
import type { TouchRootProps } from './TouchRoot.types';

/**
 * A sheet that has faded away gives the focus back to the button that opened it. The user may have scrolled on by then:
 * the page must not jump back under the finger.
 */
Object.assign(UIManager, {
  focus(element: HTMLElement): void {
    if (!element.matches('a, button, input, select, textarea, [tabindex]')) element.tabIndex = -1;
    element.focus({ preventScroll: true });
  },
});

/** A browser needs nothing around the app, so the code for both comes with the first screen that uses it. */
export const TouchRoot = ({ children }: TouchRootProps) => children;
