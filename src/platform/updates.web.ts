import type { Updates } from './updates.types';

const nothingNew = { isDownloading: false, isReady: false };

/** A page is as new as its last visit. */
export const updates: Updates = {
  nativeBuild: null,
  fetchNew: async () => {},
  restart: async () => {},
  useState: () => nothingNew,
};
