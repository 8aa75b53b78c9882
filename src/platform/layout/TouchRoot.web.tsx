import type { TouchRootProps } from './TouchRoot.types';

/** A browser needs nothing around the app, so the code for both comes with the first screen that uses it. */
export const TouchRoot = ({ children }: TouchRootProps) => children;
