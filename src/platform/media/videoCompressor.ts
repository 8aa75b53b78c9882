import { Video } from 'react-native-compressor';
import type { CompressVideo } from './videoCompressor.types';

export const compressVideo: CompressVideo = (uri, onProgress) => Video.compress(uri, { compressionMethod: 'auto' }, onProgress);
