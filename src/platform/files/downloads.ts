import { Directory, File, Paths } from 'expo-file-system';
import type { Download, KeptCopy } from './downloads.types';
import { plainFileName } from './fileName';

const folderOf = (place?: string) => new Directory(Paths.cache, 'downloads', ...(place ? [place] : []));

export const download: Download = async (url, { mimeType, name, headers, onlyCopyIn }) => {
  const folder = folderOf(onlyCopyIn);
  folder.create({ idempotent: true, intermediates: true });
  const fileName = plainFileName(name ?? url, mimeType);
  // A copy that is to stay must be whole, even if the app ends half-way.
  const file = new File(folder, onlyCopyIn ? `arriving-${fileName}` : fileName);
  try {
    // The system refuses an address with spaces or accents; this writes them as addresses do.
    await File.downloadFileAsync(new URL(url).href, file, { headers, idempotent: true });
  } catch (failure) {
    // A line that broke half-way leaves half a file.
    if (file.exists) file.delete();
    throw failure;
  }
  if (onlyCopyIn) {
    for (const other of folder.list()) if (other.uri !== file.uri) other.delete();
    file.rename(fileName);
  }
  return { uri: new File(folder, fileName).uri, name: fileName, mimeType };
};

export const keptCopy: KeptCopy = (place, name, mimeType) => {
  const fileName = plainFileName(name, mimeType);
  const file = new File(folderOf(place), fileName);
  return file.exists ? { uri: file.uri, name: fileName, mimeType } : null;
};

/** Deletes what was downloaded for one place, or everything. */
export function discardCopies(place?: string): void {
  try {
    const folder = folderOf(place);
    if (folder.exists) folder.delete();
  } catch {
    // The system clears its cache by itself one day.
  }
}
