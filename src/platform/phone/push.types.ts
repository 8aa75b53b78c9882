export type TappedData = Record<string, unknown>;

export interface Push {
  /** False where nothing could ever arrive, so that there is nothing to report either. */
  isSupported: boolean;
  /** The address of this device; null when the user or the system refuses, or would have to be asked first. It may fail. */
  requestToken(mayAsk: boolean): Promise<string | null>;
  /** Hands over each tapped notification, also the one that opened the app; returns how to stop. */
  onTap(handler: (data: TappedData) => void): () => void;
  /**
   * Receives pushes without words, also while the app is closed. To be called while the app loads, since the system may
   * start it for nothing but this.
   */
  onBackgroundData(taskName: string, handler: (data: unknown) => Promise<void>): void;
  /** The number on the app icon; it never fails. */
  setAppBadgeCount(count: number): void;
}
