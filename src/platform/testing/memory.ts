import type { AppFiles } from '../files/appFiles.types';
import type { KeptFiles } from '../files/keptFiles.types';
import type { SecureStorage } from '../secureStorage.types';

/** Storage in memory, whose next operations can be made to fail. */
export function memoryStorage(): SecureStorage & { values: Map<string, string>; fail: (operation: 'get' | 'set' | 'delete', key: string) => boolean } {
  const values = new Map<string, string>();
  const storage = {
    values,
    fail: (_operation: 'get' | 'set' | 'delete', _key: string) => false,
    async getItem(key: string) {
      if (storage.fail('get', key)) throw new Error(`cannot read ${key}`);
      return values.get(key) ?? null;
    },
    async setItem(key: string, value: string) {
      if (storage.fail('set', key)) throw new Error(`cannot write ${key}`);
      values.set(key, value);
    },
    async deleteItem(key: string) {
      if (storage.fail('delete', key)) throw new Error(`cannot delete ${key}`);
      values.delete(key);
    },
    onOtherTab: (_listener: (key: string) => void) => () => {},
  };
  return storage;
}

export function memoryAppFiles(): AppFiles {
  const files = new Map<string, string>();
  return {
    read: async (name) => files.get(name) ?? null,
    write: async (name, text) => void files.set(name, text),
    remove: async (name) => void files.delete(name),
  };
}

export function memoryKeptFiles(): KeptFiles & { texts: Map<string, string> } {
  const texts = new Map<string, string>();
  const names = (folder: string) =>
    [...texts.keys()].flatMap((path) => (path.startsWith(`${folder}/`) ? path.slice(folder.length + 1) : []));
  return {
    texts,
    read: (folder, name) => texts.get(`${folder}/${name}`) ?? null,
    write: (folder, name, text) => void texts.set(`${folder}/${name}`, text),
    remove: (folder, name) => void texts.delete(`${folder}/${name}`),
    removeFolder(folder) {
      for (const name of names(folder)) texts.delete(`${folder}/${name}`);
    },
  };
}
