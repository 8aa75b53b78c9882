import type { PickedFile } from '../files/formFile.types';
import type { MediaLibrary } from '../media/mediaLibrary.types';

export const savedFiles: PickedFile[] = [];

export const mediaLibrary: MediaLibrary = {
  askPermission: async () => true,
  save: async (file) => void savedFiles.push(file),
};
