import type { LayoutDirection } from './layoutDirection.types';

// An empty field has no letters to take its direction from: its hint would end at the wrong side. And a hint that is
// longer than its field shall look so. A hint in another script still reads in its own direction.
const emptyFields = document.createElement('style');
emptyFields.textContent = `
  :root[dir=rtl] :placeholder-shown { direction: rtl }
  :placeholder-shown { text-overflow: ellipsis }
  ::placeholder { unicode-bidi: plaintext }`;
document.head.append(emptyFields);

export const layoutDirection: LayoutDirection = {
  startedRightToLeft: false,
  set(rightToLeft, language) {
    document.documentElement.dir = rightToLeft ? 'rtl' : 'ltr';
    document.documentElement.lang = language;
    document.documentElement.style.setProperty('--text-start', rightToLeft ? 'right' : 'left');
  },
  shown: (rightToLeft) => rightToLeft,
};
