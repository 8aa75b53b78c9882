export interface Box {
  width: number;
  height: number;
}

const UNKNOWN_BOX: Box = { width: 220, height: 220 };

const MAX_HEIGHT = 320;

export const widestMedium = (windowWidth: number) => Math.min(260, windowWidth * 0.72);

/** The place that a picture or video takes in the list; a square until its size is known. */
export function mediaBox(width: number | null | undefined, height: number | null | undefined, widest: number): Box {
  if (!width || !height || width < 0 || height < 0) return UNKNOWN_BOX;
  const scale = Math.min(widest / width, MAX_HEIGHT / height, 1);
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}
