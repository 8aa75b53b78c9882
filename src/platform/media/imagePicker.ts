import {
  CameraType,
  getPendingResultAsync,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
} from 'expo-image-picker';
import { drawnPicture } from './drawnPicture';
import type { ImagePicker } from './imagePicker.types';

const QUALITY = 0.7;

const toAsset = ({ uri, fileName }: ImagePickerAsset) => drawnPicture(uri, fileName);

const cropping = (aspect?: [number, number]): ImagePickerOptions => (aspect ? { allowsEditing: true, aspect } : {});

export const imagePicker: ImagePicker = {
  async askPermission(source) {
    const { granted } = await (source === 'camera' ? requestCameraPermissionsAsync() : requestMediaLibraryPermissionsAsync());
    return granted;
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
