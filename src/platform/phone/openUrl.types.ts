export interface UrlOpener {
  /** Hands an address to the system; false when nothing opened. Screens go through `openLink`. */
  openUrl(url: string): Promise<boolean>;
  /** The system's page about this app and its permissions. */
  openAppSettings(): Promise<boolean>;
}
