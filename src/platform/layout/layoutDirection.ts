import { I18nManager } from 'react-native';
import type { LayoutDirection } from './layoutDirection.types';

// "left" and "right" mean the physical sides everywhere; "start" and "end" follow the language.
I18nManager.swapLeftAndRightInRTL(false);

export const layoutDirection: LayoutDirection = {
  startedRightToLeft: I18nManager.isRTL,
  set(rightToLeft) {
    I18nManager.allowRTL(rightToLeft);
    I18nManager.forceRTL(rightToLeft);
  },
  // A changed direction shows at the next start.
  shown: () => I18nManager.isRTL,
};
