import { nativeBuildVersion } from 'expo-application';
import { checkForUpdateAsync, fetchUpdateAsync, reloadAsync, useUpdates } from 'expo-updates';
import type { Updates } from './updates.types';

export const updates: Updates = {
  isSupported: true,
  nativeBuild: nativeBuildVersion,
  async fetchNew() {
    if ((await checkForUpdateAsync()).isAvailable) await fetchUpdateAsync();
  },
  restart: () => reloadAsync(),
  useState() {
    const { isDownloading, isUpdatePending } = useUpdates();
    return { isDownloading, isReady: isUpdatePending };
  },
};
