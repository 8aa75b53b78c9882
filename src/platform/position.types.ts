export interface Coordinates {
  latitude: number;
  longitude: number;
}

export interface Position {
  /** While the app is in use. */
  askPermission(): Promise<boolean>;
  current(): Promise<Coordinates>;
}
