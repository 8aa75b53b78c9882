import type { VideoPicker } from '../media/videoPicker.types';

/** A user who leaves the picker; tests replace the methods that they need. */
export const videoPicker: VideoPicker = { askPermission: async () => true, pick: async () => null };
