import { createListeners } from '@/core/store';

/**
 * What lies over a screen goes as by the phone's back button: for whoever is led to that very screen. A question stays,
 * since it wants an answer.
 */
export const { tell: leaveLayers, subscribe: onLeaveLayers } = createListeners();
