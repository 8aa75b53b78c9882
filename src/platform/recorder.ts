import { AudioModule, requestRecordingPermissionsAsync, setAudioModeAsync } from 'expo-audio';
import { File } from 'expo-file-system';
import type { Recorder } from './recorder.types';

export const recorder: Recorder = {
  askPermission: async () => (await requestRecordingPermissionsAsync()).granted,
  async start({ android, ios: _ios, web: _web, ...preset }) {
    await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true });
    const machine = new AudioModule.AudioRecorder({ ...preset, ...android });
    try {
      await machine.prepareToRecordAsync();
      machine.record();
    } catch (failure) {
      machine.release();
      throw failure;
    }
    return {
      level: () => machine.getStatus().metering,
      async stop() {
        try {
          await machine.stop();
          const { uri } = machine;
          // A clip that ended before the first sound leaves an empty file.
          return uri && new File(uri).size > 0 ? { uri, extension: preset.extension, mimeType: 'audio/m4a' } : null;
        } finally {
          machine.release();
        }
      },
    };
  },
};
