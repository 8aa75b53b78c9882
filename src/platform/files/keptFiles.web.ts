import type { KeptFiles } from './keptFiles.types';

const startOf = (folder: string) => `kept:${folder}/`;

const names = (folder: string): string[] =>
  Object.keys(localStorage).flatMap((key) => (key.startsWith(startOf(folder)) ? key.slice(startOf(folder).length) : []));

export const keptFiles: KeptFiles = {
  read: (folder, name) => localStorage.getItem(startOf(folder) + name),
  write: (folder, name, text) => localStorage.setItem(startOf(folder) + name, text),
  remove: (folder, name) => localStorage.removeItem(startOf(folder) + name),
  removeFolder(folder) {
    for (const name of names(folder)) localStorage.removeItem(startOf(folder) + name);
  },
};
