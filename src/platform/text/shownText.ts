/*
 * Controls the field: its value follows the text at each change.
 */
import { useSyncExternalStore } from 'react';
import type { UseShownText } from './shownText.types';

export const useShownText: UseShownText = (_, subscribe, read) => ({ value: useSyncExternalStore(subscribe, read, read) });
