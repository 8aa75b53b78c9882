import type { CompressVideo } from '../media/videoCompressor.types';

/** Replace `run` to play a compressor that reports progress or fails. */
export const compressor: { run: CompressVideo } = { run: async (uri) => uri };

export const compressVideo: CompressVideo = (uri, onProgress) => compressor.run(uri, onProgress);
