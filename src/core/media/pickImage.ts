/*
 * Gets pictures from the camera or the library and reports refusal and cancellation as statuses.
 * Permission comes first; then the app's own camera screen answers through cameraBridge, or the
 * system's picker returns assets that toFile turns into files. Failures of the pickers themselves
 * are not caught and reach the caller.
 */
import { navigationRef } from '@/core/navigation/navigationRef';
import type { PickedFile } from '@/platform/files/formFile.types';
import { imagePicker } from '@/platform/media/imagePicker';
import type { CameraFacing, PictureSource } from '@/platform/media/imagePicker.types';
import { hasNativeCamera, requestCameraPhoto } from './cameraBridge';
import { toFile } from './pickedFile';

export type PickResult<Picked> = ({ status: 'ok' } & Picked) | { status: 'cancelled' } | { status: 'denied' };

export async function pickImage(
  source: PictureSource,
  cameraType: CameraFacing = 'back',
  aspect?: [number, number],
): Promise<PickResult<{ file: PickedFile }>> {
  if (!(await imagePicker.askPermission(source))) return { status: 'denied' };
  // The own camera is told only which way to face; aspect goes to the system's pickers alone.
  if (source === 'camera' && hasNativeCamera) return photoFromOwnCamera(cameraType);
  // An empty selection has no first element, so it ends as cancelled just like a camera without a
  // photo.
  const asset =
    source === 'camera'
      ? await imagePicker.takePhoto({ facing: cameraType, aspect })
      : (await imagePicker.choosePhotos({ limit: 1, aspect }))[0];
  return asset ? { status: 'ok', file: toFile(asset) } : { status: 'cancelled' };
}

/**
 * The promise settles once: after a cancellation for want of navigation, a late photo no longer
 * changes the result.
 */
function photoFromOwnCamera(cameraType: CameraFacing): Promise<PickResult<{ file: PickedFile }>> {
  return new Promise((resolve) => {
    // Registered before the screen opens, so that its answer finds somebody waiting.
    requestCameraPhoto((file) => resolve(file ? { status: 'ok', file } : { status: 'cancelled' }));
    if (navigationRef.isReady()) navigationRef.navigate('AppCamera', { cameraType });
    else resolve({ status: 'cancelled' });
  });
}

export async function pickImages(selectionLimit = 10): Promise<PickResult<{ files: PickedFile[] }>> {
  if (!(await imagePicker.askPermission('library'))) return { status: 'denied' };
  const assets = await imagePicker.choosePhotos({ limit: selectionLimit });
  if (assets.length === 0) return { status: 'cancelled' };
  return { status: 'ok', files: assets.map((asset, index) => toFile(asset, `-${index}`)) };
}
