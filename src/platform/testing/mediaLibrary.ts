import type { PickedFile } from '../formFile.types';
import type { MediaLibrary } from '../mediaLibrary.types';

export const savedFiles: PickedFile[] = [];

export const mediaLibrary: MediaLibrary = {
  askPermission: async () => true,
  save: async (file) => void savedFiles.push(file),
};
