import type { PickedFile } from '../files/formFile.types';

export interface MediaLibrary {
  /** To add, not to look. */
  askPermission(): Promise<boolean>;
  /** Adds a local picture or video to the user's own; in a browser it is a download. */
  save(file: PickedFile): Promise<void>;
}
