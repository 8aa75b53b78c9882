import { useSyncExternalStore } from 'react';
import { appForeground } from '@/platform/phone/appState';

export function useAppInForeground(): boolean {
  return useSyncExternalStore(appForeground.onChange, appForeground.isInForeground, () => true);
}
