import { File } from 'expo-file-system';

/** Deletes the app's own copy of a file that was picked, captured or recorded; one that is gone already is fine. */
export function discardFile(uri: string): void {
  try {
    const file = new File(uri);
    if (file.exists) file.delete();
  } catch {
    // The system clears its cache by itself one day.
  }
}
