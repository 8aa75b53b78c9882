import { saveAsDownload } from '../files/browserSave';
import type { MediaLibrary } from './mediaLibrary.types';

export const mediaLibrary: MediaLibrary = {
  askPermission: async () => true,
  save: async (file) => saveAsDownload(file),
};
