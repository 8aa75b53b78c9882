import { saveAsDownload } from './browserSave';
import { shareText } from '../phone/share';
import type { ShareFile } from './shareFile.types';

export const shareFile: ShareFile = async (file, text) => {
  const content = await (await fetch(file.uri)).blob();
  const data = { files: [new File([content], file.name, { type: file.mimeType })], text };
  if (navigator.canShare?.(data)) {
    try {
      await navigator.share(data);
      return 'shared';
    } catch (failure) {
      if ((failure as Error).name === 'AbortError') return 'dismissed';
    }
  }
  if (text) return shareText(text);
  saveAsDownload(file);
  return 'saved';
};
