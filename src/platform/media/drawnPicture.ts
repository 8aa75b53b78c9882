import { renamedAs } from '../files/fileName';
import type { PickedAsset } from './imagePicker.types';

/**
 * The phone's picker draws a picture anew, as a PNG or as a JPEG, and hands it over under the name and type of the
 * original. Only the ending of its copy tells which.
 */
export function drawnPicture(uri: string, originalName?: string | null): PickedAsset {
  const mimeType = uri.endsWith('.png') ? 'image/png' : 'image/jpeg';
  return { uri, name: originalName ? renamedAs(mimeType, originalName) : null, mimeType };
}
