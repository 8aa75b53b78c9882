import type { Recorder } from '../media/recorder.types';

/** Tests that record hand in a recorder of their own. */
export const recorder: Recorder = {
  askPermission: async () => false,
  start: () => Promise.reject(new Error('no microphone')),
};
