export interface Box {
  width: number;
  height: number;
}

const UNKNOWN_SIDE = 220;
const MAX_HEIGHT = 320;
/** Some bubbles have a line around them. */
const FRAME_LINES = 2;

/**
 * Beside the members of a room a bubble is narrower than the window would allow. Whole points, for the two halves of an
 * album to add up.
 */
export const widestMedium = (windowWidth: number, bubbleWidth = windowWidth) =>
  Math.floor(Math.min(260, windowWidth * 0.72, bubbleWidth - FRAME_LINES));

/** The place that a picture or video takes in the list; a square until its size is known. */
export function mediaBox(width: number | null | undefined, height: number | null | undefined, widest: number): Box {
  if (!width || !height || width < 0 || height < 0) {
    const side = Math.min(UNKNOWN_SIDE, widest);
    return { width: side, height: side };
  }
  const scale = Math.min(widest / width, MAX_HEIGHT / height, 1);
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}
