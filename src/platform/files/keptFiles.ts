import { Directory, File, Paths } from 'expo-file-system';
import type { KeptFiles } from './keptFiles.types';

const folderOf = (folder: string) => new Directory(Paths.document, 'kept', folder);

/** A text on its way, whole as soon as the one before it has gone. */
const ARRIVING = '.new';

/** Files take up room in whole blocks. */
const BLOCK = 4096;

/**
 * A full phone has no room for a second file: the text is written over the old one, in a single stroke, where it needs
 * no more blocks than that. Blanks cover what is left of a longer one.
 */
function writeOver(file: File, text: string): boolean {
  const bytes = new TextEncoder().encode(text);
  if (!file.exists || bytes.length > Math.ceil(file.size / BLOCK) * BLOCK) return false;
  const whole = new Uint8Array(Math.max(bytes.length, file.size)).fill(32);
  whole.set(bytes);
  const handle = file.open();
  try {
    handle.writeBytes(whole);
  } finally {
    handle.close();
  }
  return true;
}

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
    const file = new File(place, name);
    try {
      arriving.write(text);
    } catch (failure) {
      if (arriving.exists) arriving.delete();
      if (writeOver(file, text)) return;
      throw failure;
    }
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
