/*
 * Turns a picked asset into a file, naming it by the time and calling it JPEG where either is
 * unknown.
 */
import type { PickedFile } from '@/platform/files/formFile.types';
import type { PickedAsset } from '@/platform/media/imagePicker.types';

export const toFile = ({ uri, name, mimeType }: PickedAsset, suffix = ''): PickedFile => ({
  uri,
  name: name ?? `photo-${Date.now()}${suffix}.jpg`,
  mimeType: mimeType ?? 'image/jpeg',
});
