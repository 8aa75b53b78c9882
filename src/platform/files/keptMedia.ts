import { Directory, File, Paths } from 'expo-file-system';
import { plainFileName } from './fileName';
import type { KeptMedia } from './keptMedia.types';

const root = () => new Directory(Paths.document, 'unsent');
const folderOf = (folder: string) => new Directory(root(), ...folder.split('/'));

/** The system writes "file:/" or "file:///". */
const pathOf = (uri: string) => uri.replace(/^file:\/+|\/$/g, '');
const isBelow = (uri: string, place: Directory) => pathOf(uri).startsWith(`${pathOf(place.uri)}/`) && !uri.includes('..');
const nameIn = (uri: string) => uri.split('/').at(-1);

let count = 0;

export const keptMedia: KeptMedia = {
  keep(folder, file) {
    try {
      const place = folderOf(folder);
      if (isBelow(file.uri, place)) return file;
      place.create({ idempotent: true, intermediates: true });
      count += 1;
      // On the same disk, so nothing is copied, however long the film is.
      const kept = new File(place, `${Date.now()}-${count}-${plainFileName(file.name, file.mimeType)}`);
      new File(file.uri).moveSync(kept);
      return { ...file, uri: kept.uri };
    } catch {
      return file;
    }
  },
  async find(_folder, file) {
    return new File(file.uri).exists ? file : null;
  },
  holds: (uri) => uri.startsWith('file:') && isBelow(uri, root()),
  keepOnly(folder, uris) {
    try {
      const place = folderOf(folder);
      if (!place.exists) return;
      const wanted = new Set(uris.map(nameIn));
      for (const file of place.list()) if (!wanted.has(file.name)) file.delete();
    } catch {
      // The next time does it.
    }
  },
  removeFolder(folder) {
    try {
      const place = folderOf(folder);
      if (place.exists) place.delete();
    } catch {
      // Nobody can read it but the app.
    }
  },
};
