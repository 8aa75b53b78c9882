import { File, Paths } from 'expo-file-system';
import type { AppFiles } from './appFiles.types';

const fileOf = (name: string) => new File(Paths.document, name);

export const appFiles: AppFiles = {
  async read(name) {
    const file = fileOf(name);
    return file.exists ? file.text() : null;
  },
  async write(name, text) {
    fileOf(name).write(text);
  },
  async remove(name) {
    const file = fileOf(name);
    if (file.exists) file.delete();
  },
};
