import { cameraModule } from '@/platform/media/camera';
import type { PickedFile } from '@/platform/files/formFile.types';

export { cameraModule };
export const hasNativeCamera = cameraModule !== null;

type PhotoCallback = (photo: PickedFile | null) => void;

let waiting: PhotoCallback | null = null;

/** Only the latest pick can be answered by the camera; an earlier one ends without a photo. */
export function requestCameraPhoto(callback: PhotoCallback): void {
  deliverCameraPhoto(null);
  waiting = callback;
}

export function deliverCameraPhoto(photo: PickedFile | null): void {
  const callback = waiting;
  waiting = null;
  callback?.(photo);
}
