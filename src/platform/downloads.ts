import { Directory, File, Paths } from 'expo-file-system';
import type { Download } from './downloads.types';
import { plainFileName } from './fileName';

export const download: Download = async (url, { mimeType, name, headers }) => {
  const folder = new Directory(Paths.cache, 'downloads');
  folder.create({ idempotent: true, intermediates: true });
  const fileName = plainFileName(name ?? url, mimeType);
  const file = new File(folder, fileName);
  try {
    await File.downloadFileAsync(url, file, { headers, idempotent: true });
  } catch (failure) {
    // A line that broke half-way leaves half a file.
    if (file.exists) file.delete();
    throw failure;
  }
  return { uri: file.uri, name: fileName, mimeType };
};
