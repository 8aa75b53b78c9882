import { Directory, File, Paths } from 'expo-file-system';
import type { Download } from './downloads.types';
import { plainFileName } from './fileName';

export const download: Download = async (url, { mimeType, name, headers, onlyCopyIn }) => {
  const folder = new Directory(Paths.cache, onlyCopyIn ?? 'downloads');
  folder.create({ idempotent: true, intermediates: true });
  const fileName = plainFileName(name ?? url, mimeType);
  const file = new File(folder, fileName);
  try {
    // The system refuses an address with spaces or accents; this writes them as addresses do.
    await File.downloadFileAsync(new URL(url).href, file, { headers, idempotent: true });
  } catch (failure) {
    // A line that broke half-way leaves half a file.
    if (file.exists) file.delete();
    throw failure;
  }
  if (onlyCopyIn) for (const other of folder.list()) if (other.uri !== file.uri) other.delete();
  return { uri: file.uri, name: fileName, mimeType };
};
