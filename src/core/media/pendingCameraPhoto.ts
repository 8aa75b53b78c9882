import type { PickedFile } from '@/platform/files/formFile.types';

let pending: PickedFile | null = null;

/** Keeps a photo that came back after the system had restarted the app, until a chat offers it for sending. */
export function setPendingCameraPhoto(photo: PickedFile): void {
  pending = photo;
}

export function takePendingCameraPhoto(): PickedFile | null {
  const photo = pending;
  pending = null;
  return photo;
}
