import { UIManager } from 'react-native';
import type { TouchRootProps } from './TouchRoot.types';

const PRESSABLE = 'a, button, input, select, textarea, [tabindex]';

/**
 * A sheet that has faded away gives the focus back to the button that opened it. The user may have scrolled on by then:
 * the page must not jump back under the finger.
 */
Object.assign(UIManager, {
  focus(element: HTMLElement): void {
    if (!element.matches(PRESSABLE)) element.tabIndex = -1;
    element.focus({ preventScroll: true });
  },
});

let pressed: EventTarget | null = null;

/** The browser itself counts quick presses in one place. */
function dropStray(event: MouseEvent): void {
  const target = event.target as Element;
  const thing = target.closest(PRESSABLE) ?? target;
  if (event.detail < 2 || thing === pressed) {
    pressed = thing;
    return;
  }
  event.preventDefault();
  event.stopPropagation();
}
addEventListener('click', dropStray, { capture: true });

/** A browser needs nothing around the app, so the code for both comes with the first screen that uses it. */
export const TouchRoot = ({ children }: TouchRootProps) => children;
