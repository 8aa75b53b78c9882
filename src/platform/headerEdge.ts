/** The phone's own header keeps its buttons off the edges of the screen. */
export const HEADER_EDGE = 0;
