import type { ShareFile } from '../files/shareFile.types';

export const shareFile: ShareFile = async () => 'shared';
