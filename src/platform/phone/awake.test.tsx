import { renderHook } from '@testing-library/react-native';
import { recorder } from '../media/recorder';
import type { RecordingPreset } from '../media/recorder.types';
import { speech } from '../media/speech';
import { settle } from '../testing/handClock';

const mockLit = new Set<string>();
jest.mock('expo-keep-awake', () => ({
  activateKeepAwakeAsync: async (tag: string) => void mockLit.add(tag),
  deactivateKeepAwake: async (tag: string) => void mockLit.delete(tag),
}));

const mockSound = { playing: true };
const mockStop = jest.fn(async () => ({}));
jest.mock('expo-audio', () => ({
  AudioModule: {
    AudioRecorder: class {
      prepareToRecordAsync = async () => {};
      record() {}
      release() {}
      stop = mockStop;
    },
  },
  useAudioPlayer: () => ({}),
  useAudioPlayerStatus: () => mockSound,
}));

const mockText = { onDone() {} };
jest.mock('expo-speech', () => ({
  speak: (_: string, options: object) => void Object.assign(mockText, options),
  stop: async () => {},
}));

const { useAudioPlayer } = jest.requireActual<typeof import('../media/audioPlayer')>('../media/audioPlayer');

const record = () => recorder.start({ android: {} } as RecordingPreset);
const read = () => speech.speak('Bonjour', 'fr-FR', () => {});

/** Each begins something and answers how it ends. */
test.each<[string, () => Promise<() => unknown>]>([
  [
    'a recording',
    async () => {
      const running = await record();
      return () => running.stop();
    },
  ],
  [
    'a recording that fails',
    async () => {
      mockStop.mockRejectedValueOnce(new Error('no microphone'));
      const running = await record();
      return () => running.stop().catch(() => {});
    },
  ],
  [
    'a sound',
    async () => {
      const { rerender } = renderHook(() => useAudioPlayer('note.m4a'));
      return () => rerender(Object.assign(mockSound, { playing: false }));
    },
  ],
  [
    'a text that is read',
    async () => {
      read();
      return () => mockText.onDone();
    },
  ],
  [
    'a text that is silenced',
    async () => {
      read();
      return () => speech.stop();
    },
  ],
])('%s keeps the screen lit, and no longer', async (_, begin) => {
  const end = await begin();
  await settle();
  expect(mockLit.size).toBe(1);
  await end();
  await settle();
  expect(mockLit.size).toBe(0);
});
