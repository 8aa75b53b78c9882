import { Share } from 'react-native';
import type { SharePlatform } from './share.types';

export const shareText: SharePlatform['shareText'] = async (text) => {
  const { action } = await Share.share({ message: text });
  return action === Share.dismissedAction ? 'dismissed' : 'shared';
};
