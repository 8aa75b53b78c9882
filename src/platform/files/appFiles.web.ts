import type { AppFiles } from './appFiles.types';

const keyOf = (name: string) => `document:${name}`;

export const appFiles: AppFiles = {
  read: async (name) => localStorage.getItem(keyOf(name)),
  write: async (name, text) => localStorage.setItem(keyOf(name), text),
  remove: async (name) => localStorage.removeItem(keyOf(name)),
};
