import type { PickedFile } from '@/platform/files/formFile.types';
import { compressVideo } from '@/platform/media/videoCompressor';
import { videoPicker } from '@/platform/media/videoPicker';
import type { PickResult } from './pickImage';

type VideoPickResult = PickResult<{ file: PickedFile }> | { status: 'too_long'; durationSec: number };

/** A video may run one second over the limit: cameras stop a little late. */
export async function pickVideo(source: string, maxDurationSeconds: number): Promise<VideoPickResult> {
  const from = source === 'camera' ? 'camera' : 'library';
  if (!(await videoPicker.askPermission(from))) return { status: 'denied' };
  const video = await videoPicker.pick(from, maxDurationSeconds);
  if (!video) return { status: 'cancelled' };
  const seconds = (video.durationMs ?? 0) / 1000;
  if (seconds > maxDurationSeconds + 1) return { status: 'too_long', durationSec: Math.round(seconds) };
  return {
    status: 'ok',
    file: { uri: video.uri, name: video.name ?? `video-${Date.now()}.mp4`, mimeType: video.mimeType ?? 'video/mp4' },
  };
}

/** The local video to upload: the compressed one, or the original when it cannot be compressed. */
export async function compressVideoIfNeeded(uri: string, onProgress?: (percent: number) => void): Promise<string> {
  try {
    return await compressVideo(uri, (progress) => {
      const percent = progress <= 1 ? progress * 100 : progress;
      onProgress?.(Math.min(100, Math.max(0, Math.round(percent))));
    });
  } catch (failure) {
    console.warn('Compression video echouee, envoi du fichier original:', failure);
    return uri;
  }
}
