import { renamedAs } from '@/platform/files/fileName';
import type { PickedFile } from '@/platform/files/formFile.types';

/** A video after its compression, under the name and type of what it is now; one that stayed as it was keeps its own. */
export const compressedFile = (video: PickedFile, uri: string): PickedFile =>
  uri === video.uri ? video : { uri, name: renamedAs('video/mp4', video.name), mimeType: 'video/mp4' };
