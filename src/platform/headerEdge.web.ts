/** How far the buttons of a header have to stay off the edges of the screen by themselves. */
export const HEADER_EDGE = 16;
