import { compressVideoIfNeeded, pickVideo } from './video';

const pick = (durationMs: number | null) =>
  pickVideo(
    {
      askPermission: async () => true,
      pick: async () => ({ uri: 'file:///a.mp4', name: 'a.mp4', mimeType: null, durationMs }),
    },
    'camera',
    40,
  );

test.each([
  [null, 'ok'],
  [41_000, 'ok'],
  [41_500, 'too_long'],
])('a video of %s ms with a limit of 40 s: %s', async (durationMs, status) => {
  expect(await pick(durationMs)).toMatchObject({ status });
});

test('progress comes as a fraction or in percent; what cannot be made smaller goes as it is', async () => {
  const percents: number[] = [];
  const compress = async (_: string, onProgress: (progress: number) => void) => {
    for (const progress of [0.5, 73.6, 120]) onProgress(progress);
    throw new Error('no codec');
  };
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  expect(await compressVideoIfNeeded(compress, 'file:///a.mp4', (percent) => percents.push(percent))).toBe('file:///a.mp4');
  expect(percents).toEqual([50, 74, 100]);
  warn.mockRestore();
});
