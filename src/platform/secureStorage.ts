import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import type { SecureStorage } from './secureStorage.types';

/** Never there. */
const NOTHING = 'nothing';

export const secureStorage: SecureStorage = {
  getItem: (key) => getItemAsync(key),
  async setItem(key, value) {
    await setItemAsync(key, value);
    // What a full phone doesn't take stays in memory until the app ends. The library tells that only of what is taken away.
    await deleteItemAsync(NOTHING);
  },
  deleteItem: (key) => deleteItemAsync(key),
  onOtherTab: () => () => {},
};
