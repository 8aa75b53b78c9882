import type { KeptFiles } from './keptFiles.types';
import { inThisTab, isInAnyTab } from './tab.web';

const START = 'kept:';
const keyOf = (folder: string, name: string) => `${START}${inThisTab(folder)}/${name}`;

export const keptFiles: KeptFiles = {
  read: (folder, name) => localStorage.getItem(keyOf(folder, name)),
  write: (folder, name, text) => localStorage.setItem(keyOf(folder, name), text),
  remove: (folder, name) => localStorage.removeItem(keyOf(folder, name)),
  removeFolder(folder) {
    for (const key of Object.keys(localStorage)) {
      if (key.startsWith(START) && isInAnyTab(folder, key.slice(START.length))) localStorage.removeItem(key);
    }
  },
};
