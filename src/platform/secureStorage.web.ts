import { placeIsKnown } from './files/tab.web';
import type { SecureStorage } from './secureStorage.types';

/** A browser has no key store: values lie in the site's own storage, for trying the app out. */
export const secureStorage: SecureStorage = {
  async getItem(key) {
    // Whose account it is comes first, and what that one has typed right after it.
    await placeIsKnown;
    return localStorage.getItem(key);
  },
  setItem: async (key, value) => localStorage.setItem(key, value),
  deleteItem: async (key) => localStorage.removeItem(key),
  onOtherTab(listener) {
    const tell = ({ key }: StorageEvent) => listener(key ?? '');
    window.addEventListener('storage', tell);
    return () => window.removeEventListener('storage', tell);
  },
};
