import { Asset, requestPermissionsAsync } from 'expo-media-library';
import type { MediaLibrary } from './mediaLibrary.types';

export const mediaLibrary: MediaLibrary = {
  askPermission: async () => (await requestPermissionsAsync(true)).granted,
  async save({ uri }) {
    await Asset.create(uri);
  },
};
