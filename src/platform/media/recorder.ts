import { AudioModule, getRecordingPermissionsAsync, requestRecordingPermissionsAsync } from 'expo-audio';
import { keepAwake } from '../phone/awake';
import type { Recorder } from './recorder.types';

export const recorder: Recorder = {
  // Each question takes the app out of the front for a moment, also one that Android answers by itself.
  askPermission: async () =>
    (await getRecordingPermissionsAsync()).granted || (await requestRecordingPermissionsAsync()).granted,
  async start({ android, ios: _ios, web: _web, ...preset }) {
    // No audio mode is set: on Android that turns the loudspeaker on, for the calls that follow as well.
    const machine = new AudioModule.AudioRecorder({ ...preset, ...android });
    try {
      await machine.prepareToRecordAsync();
      machine.record();
    } catch (failure) {
      machine.release();
      throw failure;
    }
    const endAwake = keepAwake();
    return {
      level: () => machine.getStatus().metering,
      async stop() {
        try {
          // A clip that ended before the first sound leaves a broken file, which the answer doesn't name.
          const { url } = (await machine.stop()) as unknown as { url?: string };
          return url ? { uri: url, extension: preset.extension, mimeType: 'audio/m4a' } : null;
        } finally {
          endAwake();
          machine.release();
        }
      },
    };
  },
};
