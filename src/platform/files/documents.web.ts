import type { Documents } from './documents.types';

const keyOf = (name: string) => `document:${name}`;

export const documents: Documents = {
  read: async (name) => localStorage.getItem(keyOf(name)),
  write: async (name, text) => localStorage.setItem(keyOf(name), text),
  remove: async (name) => localStorage.removeItem(keyOf(name)),
};
