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

/** What the last press has hit, and where. */
let pressed: { thing: Element; x: number; y: number } | null = null;
const NEAR = 32;

/** The browser itself counts quick presses, on a phone also those that lie well apart. */
function dropStray(event: MouseEvent): void {
  const { detail: count, clientX: x, clientY: y } = event;
  // A key, or the page itself.
  if (count === 0) return;
  const target = event.target as Element;
  const thing = target.closest(PRESSABLE) ?? target;
  if (count < 2 || !pressed || thing === pressed.thing || Math.hypot(x - pressed.x, y - pressed.y) > NEAR) {
    pressed = { thing, x, y };
    return;
  }
  event.preventDefault();
  event.stopPropagation();
}
addEventListener('click', dropStray, { capture: true });

/** Here no switch feels a press that was dropped. */
export const isStrayPress = (): boolean => false;

/** A browser needs nothing around the app, so the code for both comes with the first screen that uses it. */
export const TouchRoot = ({ children }: TouchRootProps) => children;
