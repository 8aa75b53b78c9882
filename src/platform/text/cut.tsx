import type { Cut } from './cut.types';

/** The phone always cuts the end of what is written. */
export const cut: Cut = (text) => text;
