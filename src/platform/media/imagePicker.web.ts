import { chooseFiles } from '../files/browserFileChooser';
import type { ImagePicker, PickedAsset } from './imagePicker.types';
import { blankPlace } from './placeInPicture';

async function toAsset(file: File): Promise<PickedAsset> {
  const bytes = new Uint8Array(await file.arrayBuffer());
  const picture = blankPlace(bytes) ? new Blob([bytes], { type: file.type }) : file;
  return { uri: URL.createObjectURL(picture), name: file.name || null, mimeType: file.type || null };
}

export const imagePicker: ImagePicker = {
  askPermission: async () => true,
  async takePhoto({ facing }) {
    const [file] = await chooseFiles({ accept: 'image/*', capture: facing === 'front' ? 'user' : 'environment' });
    return file ? toAsset(file) : null;
  },
  async choosePhotos({ limit }) {
    const files = await chooseFiles({ accept: 'image/*', multiple: limit > 1 });
    return Promise.all(files.slice(0, limit).map(toAsset));
  },
  interruptedPhoto: async () => null,
};
