import type { PickedFile } from '@/core/api/records/chat';
import type { VideoPicker } from '@/platform/videoPicker.types';
import type { CompressVideo } from '@/platform/videoCompressor.types';
import type { VideoSource } from './engine/chatRoomState';

export type VideoPick =
  | { status: 'denied' }
  | { status: 'cancelled' }
  | { status: 'too_long'; durationSec: number }
  | { status: 'ok'; file: PickedFile };

export async function pickVideo(picker: VideoPicker, source: VideoSource, maxSeconds: number): Promise<VideoPick> {
  if (!(await picker.askPermission(source))) return { status: 'denied' };
  const video = await picker.pick(source, maxSeconds);
  if (!video) return { status: 'cancelled' };
  const durationSec = (video.durationMs ?? 0) / 1000;
  // The camera stops a little after its limit.
  if (durationSec > maxSeconds + 1) return { status: 'too_long', durationSec: Math.round(durationSec) };
  return {
    status: 'ok',
    file: { uri: video.uri, name: video.name ?? `video-${Date.now()}.mp4`, mimeType: video.mimeType ?? 'video/mp4' },
  };
}

/** Resolves with the file to upload: the given one when it cannot be made smaller. */
export async function compressVideoIfNeeded(
  compress: CompressVideo,
  uri: string,
  onProgress?: (percent: number) => void,
): Promise<string> {
  try {
    return await compress(uri, (progress) => {
      const percent = Math.round(progress <= 1 ? progress * 100 : progress);
      onProgress?.(Math.min(100, Math.max(0, percent)));
    });
  } catch (failure) {
    console.warn('Compression video echouee, envoi du fichier original:', failure);
    return uri;
  }
}
