/** How far the buttons of a header have to stay off the edges of the screen by themselves. */
export const HEADER_EDGE = 16;

/** By itself the browser's header lets a long title run under the buttons. */
export const headerLayout = {
  headerTitleContainerStyle: { flexShrink: 1 },
  headerRightContainerStyle: { flexBasis: 'auto', paddingStart: 8, paddingEnd: HEADER_EDGE },
};
