import type { PickedFile } from '@/platform/formFile.types';
import type { PickedAsset } from '@/platform/imagePicker.types';

export const toFile = ({ uri, name, mimeType }: PickedAsset, suffix = ''): PickedFile => ({
  uri,
  name: name ?? `photo-${Date.now()}${suffix}.jpg`,
  mimeType: mimeType ?? 'image/jpeg',
});
