import { shareAsync } from 'expo-sharing';
import { shareFileModule } from '../../../modules/share-file';
import type { ShareFile } from './shareFile.types';

export const shareFile: ShareFile = async ({ uri, mimeType }, text) => {
  if (shareFileModule) await shareFileModule.share(uri, mimeType, text ?? null);
  else await shareAsync(uri, { mimeType });
  return 'shared';
};
