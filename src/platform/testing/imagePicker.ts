import type { ImagePicker } from '../media/imagePicker.types';

/** A user who leaves every picker; tests replace the methods that they need. */
export const imagePicker: ImagePicker = {
  askPermission: async () => true,
  takePhoto: async () => null,
  choosePhotos: async () => [],
  interruptedPhoto: async () => null,
};
