import type { ShareFile } from '../shareFile.types';

export const sharedFiles: Parameters<ShareFile>[] = [];

export const shareFile: ShareFile = async (...shared) => {
  sharedFiles.push(shared);
  return 'shared';
};
