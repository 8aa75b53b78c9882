import { chooseFiles } from '../files/browserFileChooser';
import type { VideoPicker } from './videoPicker.types';

const PATIENCE_MS = 10_000;

/** Null for a file that this browser cannot read. */
function readDuration(uri: string): Promise<number | null> {
  const video = document.createElement('video');
  return new Promise<number | null>((resolve) => {
    const timer = setTimeout(() => resolve(null), PATIENCE_MS);
    const finish = (seconds: number | null) => {
      clearTimeout(timer);
      resolve(seconds === null ? null : seconds * 1000);
    };
    const check = () => {
      if (Number.isFinite(video.duration)) finish(video.duration);
      // A video filmed in a browser tells its length only once its end has been looked for.
      else video.currentTime = Number.MAX_SAFE_INTEGER;
    };
    video.preload = 'metadata';
    video.addEventListener('loadedmetadata', check);
    video.addEventListener('durationchange', () => Number.isFinite(video.duration) && finish(video.duration));
    video.addEventListener('error', () => finish(null));
    video.src = uri;
  }).finally(() => {
    video.removeAttribute('src');
    video.load();
  });
}

export const videoPicker: VideoPicker = {
  askPermission: async () => true,
  async pick(source) {
    const [file] = await chooseFiles({ accept: 'video/*', capture: source === 'camera' ? 'environment' : undefined });
    if (!file) return null;
    const uri = URL.createObjectURL(file);
    return { uri, name: file.name || null, mimeType: file.type || null, durationMs: await readDuration(uri) };
  },
};
