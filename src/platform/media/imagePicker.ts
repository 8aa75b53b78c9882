import {
  CameraType,
  getCameraPermissionsAsync,
  getPendingResultAsync,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
} from 'expo-image-picker';
import { File } from 'expo-file-system';
import { drawnPicture } from './drawnPicture';
import type { ImagePicker } from './imagePicker.types';
import { blankPlace } from './placeInPicture';

const QUALITY = 0.7;

/** What a drawn picture tells about itself stands before the picture, in 64 kilobytes at most. */
const HEAD_LENGTH = 2 ** 17;

/** The picker draws the picture anew and then copies the place over from the original. */
function forgetPlace(uri: string): void {
  const file = new File(uri).open();
  try {
    const head = file.readBytes(HEAD_LENGTH);
    if (!blankPlace(head)) return;
    file.offset = 0;
    file.writeBytes(head);
  } finally {
    file.close();
  }
}

function toAsset({ uri, fileName }: ImagePickerAsset) {
  forgetPlace(uri);
  return drawnPicture(uri, fileName);
}

const cropping = (aspect?: [number, number]): ImagePickerOptions => (aspect ? { allowsEditing: true, aspect } : {});

export const imagePicker: ImagePicker = {
  async askPermission(source) {
    if (source === 'library') return (await requestMediaLibraryPermissionsAsync()).granted;
    // Each question takes the app out of the front for a moment, also one that Android answers by itself.
    return (await getCameraPermissionsAsync()).granted || (await requestCameraPermissionsAsync()).granted;
  },
  async takePhoto({ facing, aspect }) {
    const { assets } = await launchCameraAsync({
      mediaTypes: ['images'],
      quality: QUALITY,
      cameraType: facing === 'front' ? CameraType.front : CameraType.back,
      ...cropping(aspect),
    });
    return assets?.[0] ? toAsset(assets[0]) : null;
  },
  async choosePhotos({ limit, aspect }) {
    const { assets } = await launchImageLibraryAsync({
      mediaTypes: ['images'],
      quality: QUALITY,
      ...(limit > 1 ? { allowsMultipleSelection: true, selectionLimit: limit, orderedSelection: true } : cropping(aspect)),
    });
    return (assets ?? []).slice(0, limit).map(toAsset);
  },
  async interruptedPhoto() {
    const result = await getPendingResultAsync();
    const asset = result && 'assets' in result ? result.assets?.[0] : undefined;
    return asset ? toAsset(asset) : null;
  },
};
