import { File, Paths } from 'expo-file-system';
import type { Documents } from './documents.types';

const fileOf = (name: string) => new File(Paths.document, name);

export const documents: Documents = {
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
