/** New versions of the app's own code, which come without the store. */
export interface Updates {
  /** False where the app is loaded anew at each visit. */
  isSupported: boolean;
  /** The installed build as the system writes it; null where there is none. */
  nativeBuild: string | null;
  /** Downloads a newer version when there is one. It may fail. */
  fetchNew(): Promise<void>;
  restart(): Promise<void>;
  useState(): { isDownloading: boolean; isReady: boolean };
}
