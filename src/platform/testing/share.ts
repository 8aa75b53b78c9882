import type { SharePlatform } from '../phone/share.types';

export const sharedTexts: string[] = [];

export const shareText: SharePlatform['shareText'] = async (text) => {
  sharedTexts.push(text);
  return 'shared';
};
