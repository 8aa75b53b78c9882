/*
 * Redraws the field with the store's text whenever that text changes.
 */
import { useSyncExternalStore } from 'react';
import type { UseHeldText } from './heldText.types';

export const useHeldText: UseHeldText = (_, subscribe, read) => ({ value: useSyncExternalStore(subscribe, read, read) });
