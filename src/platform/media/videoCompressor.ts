import { File } from 'expo-file-system';
import { Video } from 'react-native-compressor';
import type { CompressVideo } from './videoCompressor.types';

/** Each part of a film begins with its own length, also a part whose end is missing. */
function isWhole(film: File): boolean {
  const { size } = film;
  const handle = film.open();
  try {
    let end = 0;
    while (end < size) {
      handle.offset = end;
      const head = new DataView(handle.readBytes(16).slice().buffer);
      const length = head.getUint32(0);
      end += Math.max(8, length === 1 ? Number(head.getBigUint64(8)) : length);
    }
    return end === size;
  } catch {
    // It ends within such a length.
    return false;
  } finally {
    handle.close();
  }
}

export const compressVideo: CompressVideo = async (uri, onProgress) => {
  const compressed = await Video.compress(uri, { compressionMethod: 'auto' }, onProgress);
  const film = new File(compressed);
  // The library copies it once more, and takes for whole what a nearly full phone has room for.
  if (compressed === uri || isWhole(film)) return compressed;
  film.delete();
  throw new Error('The compressed film was cut off');
};
