import type { WindowAppearance } from './windowAppearance';

/** The scheme also colours the browser's own parts: scroll bars, focus rings, date pickers. */
export function dressWindow({ isDark, background }: WindowAppearance): void {
  document.documentElement.style.colorScheme = isDark ? 'dark' : 'light';
  document.body.style.backgroundColor = background;
}
