import type { Updates } from './updates.types';

const nothingNew = { isDownloading: false, isReady: false };

export const updates: Updates = {
  isSupported: false,
  nativeBuild: null,
  fetchNew: async () => {},
  restart: async () => {},
  useState: () => nothingNew,
};
