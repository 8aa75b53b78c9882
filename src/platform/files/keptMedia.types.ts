import type { PickedFile } from './formFile.types';

/**
 * The app's own place for photos, films, clips and papers that wait to be sent, in folders: what the pickers, the
 * camera and the microphone leave is cleared away when the app ends. The system's backups leave them out.
 */
export interface KeptMedia {
  /** Takes a file over and tells where it is from now on; on a phone that refuses, where it was. */
  keep(folder: string, file: PickedFile): PickedFile;
  /** After a new start of the app; null when it is gone. */
  find(folder: string, file: PickedFile): Promise<PickedFile | null>;
  /** Whether an address leads to such a file: nobody else's message can name one. */
  holds(uri: string): boolean;
  /** Deletes all others of a folder. */
  keepOnly(folder: string, uris: readonly string[]): void;
  /** With the folders in it. */
  removeFolder(folder: string): void;
}
