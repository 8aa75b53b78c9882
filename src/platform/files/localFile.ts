import { Directory, File, Paths } from 'expo-file-system';

/** Deletes the app's own copy of a file that was picked, captured or recorded; one that is gone already is fine. */
export function discardFile(uri: string): void {
  try {
    const file = new File(uri);
    if (file.exists) file.delete();
  } catch {
    // The system clears its cache by itself one day.
  }
}

/** Where the pickers and the camera put their copies. */
const FOLDERS = ['ImagePicker', 'DocumentPicker', 'Camera'];

/** Deletes all such copies but one. */
export function discardPickedFiles(wanted?: string): void {
  for (const name of FOLDERS) {
    const folder = new Directory(Paths.cache, name);
    if (!folder.exists) continue;
    for (const { uri } of folder.list()) if (uri !== wanted) discardFile(uri);
  }
}
