import type { RecordedClip } from '@/platform/media/recorder.types';
import { VOICE_NOTE_RECORDING_PRESET } from './recordingPresets';
import { VoiceRecorder } from './voiceRecorder';

const clip: RecordedClip = { uri: 'blob:clip', extension: '.webm', mimeType: 'audio/webm' };

function setUp({ granted = true, stop = async (): Promise<RecordedClip | null> => clip } = {}) {
  const state = { now: 1000, microphones: 0, refusals: 0, opened: 0, discarded: [] as string[] };
  let letIn = () => {};
  const voice = new VoiceRecorder({
    preset: VOICE_NOTE_RECORDING_PRESET,
    now: () => state.now,
    onRefused: () => void (state.refusals += 1),
    discard: (uri) => void state.discarded.push(uri),
    recorder: {
      askPermission: () => new Promise((resolve) => (letIn = () => resolve(granted))),
      start: async () => {
        state.opened += 1;
        state.microphones += 1;
        return {
          level: () => -20,
          stop: () => {
            state.microphones -= 1;
            return stop();
          },
        };
      },
    },
  });
  const start = () => {
    const started = voice.start();
    letIn();
    return started;
  };
  return { voice, state, start, leave: voice.hold(), letIn: () => letIn() };
}

test.each([
  [400, 1],
  [2400, 2],
  [2500, 3],
])('a clip of %i ms lasts %i s and goes out under its true type', async (length, durationSeconds) => {
  const { voice, state, start } = setUp();
  expect(await start()).toBe(true);
  expect(voice.getStatus()).toEqual({ isRecording: true, metering: -20 });
  state.now += length;
  const stopping = voice.stop();
  expect(voice.isRecording()).toBe(false);
  expect(await stopping).toEqual({ uri: 'blob:clip', name: `voice-${state.now}.webm`, mimeType: 'audio/webm', durationSeconds });
});

test('a refusal is told at each attempt and records nothing', async () => {
  const { voice, state, start } = setUp({ granted: false });
  expect([await start(), await start()]).toEqual([false, false]);
  expect([state.refusals, state.opened, voice.isRecording()]).toEqual([2, 0, false]);
});

test('no file is no recording, and a cancel never fails', async () => {
  const empty = setUp({ stop: async () => null });
  await empty.start();
  expect(await empty.voice.stop()).toBeNull();
  const broken = setUp({ stop: () => Promise.reject(new Error('broken')) });
  await broken.start();
  await expect(broken.voice.cancel()).resolves.toBeUndefined();
  await broken.start();
  await expect(broken.voice.stop()).rejects.toThrow('broken');
});

test('a screen that closes frees the microphone and keeps no clip, also while the system still asks', async () => {
  const recording = setUp();
  await recording.start();
  recording.leave();
  expect(recording.state.microphones).toBe(0);

  const asking = setUp();
  const started = asking.voice.start();
  asking.leave();
  asking.letIn();
  expect(await started).toBe(false);
  expect(asking.state.opened).toBe(0);
  expect(recording.state.discarded).toEqual([clip.uri]);
});

test('two quick presses open one microphone', async () => {
  const { voice, state, letIn } = setUp();
  const presses = [voice.start(), voice.start()];
  letIn();
  expect(await Promise.all(presses)).toEqual([true, true]);
  expect(state.opened).toBe(1);
});

test('a clip that waits frees the microphone, and is as long as what was said', async () => {
  const { voice, state, start, leave } = setUp();
  leave();
  const cover = voice.hold(true);
  await start();
  state.now += 3000;
  cover();
  expect([state.microphones, voice.isRecording(), voice.isResting()]).toEqual([0, true, true]);
  state.now += 60_000;
  expect(await voice.stop()).toMatchObject({ uri: clip.uri, durationSeconds: 3 });
  expect([voice.isRecording(), voice.isResting(), state.discarded]).toEqual([false, false, []]);
});
