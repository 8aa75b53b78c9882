/**
 * Small texts of the app's own, in folders, read and written at once: they are there before the first screen is drawn.
 * The system's backups leave them out. Each call may throw, on a full phone for instance.
 */
export interface KeptFiles {
  read(folder: string, name: string): string | null;
  /** An app that ends half-way leaves the text from before. On a full phone blanks may follow the text. */
  write(folder: string, name: string, text: string): void;
  remove(folder: string, name: string): void;
  removeFolder(folder: string): void;
}
