/*
 * Drives the picking of pictures and videos with fake pickers, a fake compressor and a recorded
 * navigation. Tests replace single functions of the fakes and then look at the status and file
 * that come back. The camera test also plays the camera screen's part: it hands photos over
 * through deliverCameraPhoto while a pick is waiting.
 */
import { imagePicker } from '@/platform/testing/imagePicker';
import { videoPicker } from '@/platform/testing/videoPicker';
import { compressor } from '@/platform/testing/videoCompressor';
import { deliverCameraPhoto } from './cameraBridge';
import { compressedFile } from './compressedFile';
import { pickImage, pickImages } from './pickImage';
import { compressVideoIfNeeded, pickVideo } from './pickVideo';

/**
 * Read at each call, so a test can switch readiness midway and see which routes were opened.
 */
const navigation = { ready: true, opened: [] as unknown[] };
jest.mock('@/core/navigation/navigationRef', () => ({
  navigationRef: { isReady: () => navigation.ready, navigate: (...route: unknown[]) => navigation.opened.push(route) },
}));
jest.mock('@/platform/media/camera', () => ({ cameraModule: {} }));

const photo = { uri: 'file:///p.jpg', name: 'p.jpg', mimeType: 'image/jpeg' };
/**
 * Lets the awaited permission finish, so that the pick has registered its request and opened the
 * screen before the test goes on.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));

// A pick registers its request before it looks at navigation, so the unready one leaves a stale
// request behind. The second pick then ends the first as cancelled, and the photo goes to the
// second alone; the null after it changes nothing.
test('the app’s own camera answers each pick once, a stale one included', async () => {
  navigation.ready = false;
  expect(await pickImage('camera')).toEqual({ status: 'cancelled' });
  navigation.ready = true;
  const first = pickImage('camera', 'front', [1, 1]);
  await settle();
  expect(navigation.opened).toEqual([['AppCamera', { cameraType: 'front' }]]);
  const second = pickImage('camera');
  await settle();
  expect(await first).toEqual({ status: 'cancelled' });
  deliverCameraPhoto(photo);
  deliverCameraPhoto(null);
  expect(await second).toEqual({ status: 'ok', file: photo });
});

// The number in a made-up name is the place in the selection: the unnamed pictures get 0 and 2,
// because b.png takes place 1. This keeps names apart that are made in the same millisecond.
test('pictures without a name get one each', async () => {
  const asset = { uri: 'file:///a', name: null, mimeType: null };
  imagePicker.choosePhotos = async () => [asset, { ...asset, name: 'b.png', mimeType: 'image/png' }, asset];
  const picked = await pickImages();
  expect(picked).toMatchObject({
    status: 'ok',
    files: [
      { name: expect.stringMatching(/^photo-\d+-0\.jpg$/), mimeType: 'image/jpeg' },
      { name: 'b.png', mimeType: 'image/png' },
      { name: expect.stringMatching(/^photo-\d+-2\.jpg$/) },
    ],
  });
  imagePicker.askPermission = async () => false;
  expect(await pickImages()).toEqual({ status: 'denied' });
});

// With the extra second the limit is 41 s: 41.0 is not above it, 41.5 is and rounds to 42. An
// unknown duration counts as 0 and passes.
test.each([
  [41_000, { status: 'ok' }],
  [41_500, { status: 'too_long', durationSec: 42 }],
  [null, { status: 'ok' }],
])('a video of %s ms against a limit of 40 s', async (durationMs, expected) => {
  videoPicker.pick = async () => ({ uri: 'file:///v', name: null, mimeType: null, durationMs });
  expect(await pickVideo('camera', 40)).toMatchObject(expected);
});

test('a compressed video is called what it is, an untouched one keeps its name', () => {
  const clip = { uri: 'file:///clip', name: 'clip.mov', mimeType: 'video/quicktime' };
  expect(compressedFile(clip, 'file:///new.mp4')).toEqual({ uri: 'file:///new.mp4', name: 'clip.mp4', mimeType: 'video/mp4' });
  expect(compressedFile(clip, clip.uri)).toBe(clip);
});

// Up to 1 a value is a share, above it a percentage: 0.5 becomes 50, 73.6 rounds to 74 and 130 is
// capped at 100.
test('compression tells whole percentages, and its failure sends the original', async () => {
  const told: number[] = [];
  compressor.run = async (_, onProgress) => {
    for (const progress of [0.5, 73.6, 130]) onProgress(progress);
    throw new Error('no codec');
  };
  const warning = jest.spyOn(console, 'warn').mockImplementation(() => {});
  expect(await compressVideoIfNeeded('file:///v', (percent) => told.push(percent))).toBe('file:///v');
  expect(told).toEqual([50, 74, 100]);
  expect(warning).toHaveBeenCalledTimes(1);
  warning.mockRestore();
});
