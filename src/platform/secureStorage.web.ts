import type { SecureStorage } from './secureStorage.types';

/** A browser has no key store: values lie in the site's own storage, for trying the app out. */
export const secureStorage: SecureStorage = {
  getItem: async (key) => localStorage.getItem(key),
  setItem: async (key, value) => localStorage.setItem(key, value),
  deleteItem: async (key) => localStorage.removeItem(key),
};
