import type { LayoutDirection } from './layoutDirection.types';

export const layoutDirection: LayoutDirection = {
  startedRightToLeft: false,
  set(rightToLeft, language) {
    document.documentElement.dir = rightToLeft ? 'rtl' : 'ltr';
    document.documentElement.lang = language;
    document.documentElement.style.setProperty('--text-start', rightToLeft ? 'right' : 'left');
  },
  shown: (rightToLeft) => rightToLeft,
};
