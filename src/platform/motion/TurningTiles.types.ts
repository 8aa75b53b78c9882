import type { ComponentType, Ref } from 'react';

/** Where a picture's middle stands, and by how many degrees it is always turned. */
export interface Tile {
  x: number;
  y: number;
  angle: number;
}

export interface TurningTilesHandle {
  /** Turns every picture to so many degrees beyond its own angle; nothing else is drawn again. */
  turnTo: (degrees: number) => void;
}

export type TurningTiles = ComponentType<{
  ref: Ref<TurningTilesHandle>;
  picture: number;
  pictureSize: number;
  opacity: number;
  tiles: Tile[];
}>;
