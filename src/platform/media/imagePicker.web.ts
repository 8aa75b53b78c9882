import { chooseFiles } from '../files/browserFileChooser';
import type { ImagePicker, PickedAsset } from './imagePicker.types';

const toAsset = (file: File): PickedAsset => ({
  uri: URL.createObjectURL(file),
  name: file.name || null,
  mimeType: file.type || null,
});

export const imagePicker: ImagePicker = {
  askPermission: async () => true,
  async takePhoto({ facing }) {
    const [file] = await chooseFiles({ accept: 'image/*', capture: facing === 'front' ? 'user' : 'environment' });
    return file ? toAsset(file) : null;
  },
  async choosePhotos({ limit }) {
    const files = await chooseFiles({ accept: 'image/*', multiple: limit > 1 });
    return files.slice(0, limit).map(toAsset);
  },
  interruptedPhoto: async () => null,
};
