/** The phone's own header keeps its buttons off the edges of the screen. */
export const HEADER_EDGE = 0;

/** The phone's own header gives its title the room between the buttons, and has its own word for the way back. */
export const headerLayout = (_back: string) => ({});
