import { useEffect, useEffectEvent } from 'react';
import i18n from '@/i18n';
import { showDialog } from './dialog';

/** Tells the user what went wrong, where nothing was sent; `useSend` does it for what was. */
export const showError = (message?: string): void => void showDialog({ title: i18n.t('common.error'), message });

/** Tells it once for each failure, for a screen whose page alone would not say enough. */
export function useShownError(failure: unknown, message: string): void {
  const tell = useEffectEvent(() => showError(message));
  useEffect(() => {
    if (failure) tell();
  }, [failure]);
}
