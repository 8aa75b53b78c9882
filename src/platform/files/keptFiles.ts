import { Directory, File, Paths } from 'expo-file-system';
import type { KeptFiles } from './keptFiles.types';

const folderOf = (folder: string) => new Directory(Paths.document, 'kept', folder);

/** A text on its way, whole as soon as the one before it has gone. */
const ARRIVING = '.new';

export const keptFiles: KeptFiles = {
  read(folder, name) {
    const file = new File(folderOf(folder), name);
    if (file.exists) return file.textSync();
    const arriving = new File(folderOf(folder), name + ARRIVING);
    return arriving.exists ? arriving.textSync() : null;
  },
  write(folder, name, text) {
    const place = folderOf(folder);
    place.create({ idempotent: true, intermediates: true });
    const arriving = new File(place, name + ARRIVING);
    arriving.write(text);
    const file = new File(place, name);
    if (file.exists) file.delete();
    arriving.rename(name);
  },
  remove(folder, name) {
    for (const file of [new File(folderOf(folder), name), new File(folderOf(folder), name + ARRIVING)]) {
      if (file.exists) file.delete();
    }
  },
  removeFolder(folder) {
    const place = folderOf(folder);
    if (place.exists) place.delete();
  },
};
