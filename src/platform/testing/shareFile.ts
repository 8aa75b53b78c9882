import type { ShareFile } from '../files/shareFile.types';

export const sharedFiles: Parameters<ShareFile>[] = [];

export const shareFile: ShareFile = async (...shared) => {
  sharedFiles.push(shared);
  return 'shared';
};
