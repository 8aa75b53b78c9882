import type { Download, KeptCopy } from './downloads.types';
import { plainFileName } from './fileName';
import type { PickedFile } from './formFile.types';

/** By place. */
const copies = new Map<string, PickedFile>();

export const download: Download = async (url, { mimeType, name, headers, onlyCopyIn }) => {
  const response = await fetch(url, { headers });
  if (!response.ok) throw new Error(`The download was answered with ${response.status}`);
  const content = await response.blob();
  const type = content.type.split(';', 1)[0] || mimeType;
  const file = { uri: URL.createObjectURL(content), name: plainFileName(name ?? url, type), mimeType: type };
  if (onlyCopyIn) {
    discardCopies(onlyCopyIn);
    copies.set(onlyCopyIn, file);
  }
  return file;
};

export const keptCopy: KeptCopy = (place, name, mimeType) => {
  const copy = copies.get(place);
  return copy?.name === plainFileName(name, mimeType) ? copy : null;
};

export function discardCopies(place?: string): void {
  for (const [other, copy] of copies) {
    if (place !== undefined && other !== place) continue;
    URL.revokeObjectURL(copy.uri);
    copies.delete(other);
  }
}
