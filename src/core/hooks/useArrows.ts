import { useRightToLeft } from './useRightToLeft';

const leftToRight = { next: '›', previous: '‹', onward: '→' };
const rightToLeft = { next: '‹', previous: '›', onward: '←' };

/** Signs that point the way the page is read. */
export const useArrows = () => (useRightToLeft() ? rightToLeft : leftToRight);
