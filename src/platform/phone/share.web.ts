import { copyText } from './clipboard';
import type { SharePlatform } from './share.types';

export const shareText: SharePlatform['shareText'] = async (text) => {
  try {
    if (typeof navigator.share === 'function') {
      await navigator.share({ text });
      return 'shared';
    }
  } catch (failure) {
    if (failure instanceof DOMException && failure.name === 'AbortError') return 'dismissed';
  }
  if (await copyText(text)) return 'copied';
  throw new Error('The browser lets this page neither share nor copy.');
};
