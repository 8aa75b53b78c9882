import type { ComponentType, Ref } from 'react';

/** Where a picture's middle stands, and by how many degrees it is always turned. */
export interface Tile {
  x: number;
  y: number;
  angle: number;
}

export interface TurningTilesHandle {
  /** Everything stands still for so many milliseconds. */
  rest: (ms: number) => void;
}

/** Every picture turns about its own middle, once in `turnMs`. Nothing else is drawn again for it. */
export type TurningTiles = ComponentType<{
  ref: Ref<TurningTilesHandle>;
  picture: number;
  pictureSize: number;
  opacity: number;
  tiles: Tile[];
  turnMs: number;
  isTurning: boolean;
}>;
