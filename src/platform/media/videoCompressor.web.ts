import type { CompressVideo } from './videoCompressor.types';

export const compressVideo: CompressVideo = async (uri) => uri;
