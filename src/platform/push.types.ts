export interface Push {
  /** The number on the app icon; it never fails. */
  setAppBadgeCount(count: number): void;
}
