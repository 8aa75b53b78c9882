export interface Coordinates {
  latitude: number;
  longitude: number;
}

export interface Position {
  /** While the app is in use. */
  askPermission(): Promise<boolean>;
  current(): Promise<Coordinates>;
  /** Where a place of this name or address is, for phones that know it themselves; null when there is none. */
  find?(place: string): Promise<Coordinates | null>;
  /** The city there, for phones that know it themselves; null in the middle of nowhere. */
  cityAt?(place: Coordinates): Promise<string | null>;
  /** Tells how somebody moves through a town, as sparingly as that allows, until the answered function is called. */
  follow(onMove: (position: Coordinates) => void): Promise<() => void>;
}
