import { launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import { imagePicker } from './imagePicker';
import type { VideoPicker } from './videoPicker.types';

export const videoPicker: VideoPicker = {
  askPermission: (source) => imagePicker.askPermission(source),
  async pick(source, maxRecordingSeconds) {
    const { assets } =
      source === 'camera'
        ? await launchCameraAsync({ mediaTypes: ['videos'], videoMaxDuration: maxRecordingSeconds })
        : await launchImageLibraryAsync({ mediaTypes: ['videos'] });
    const asset = assets?.[0];
    if (!asset) return null;
    return {
      uri: asset.uri,
      name: asset.fileName || null,
      mimeType: asset.mimeType || null,
      durationMs: asset.duration ?? null,
    };
  },
};
