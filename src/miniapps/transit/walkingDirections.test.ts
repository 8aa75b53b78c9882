import { openedUrls } from '@/platform/testing/openUrl';
import { openWalkingDirections } from './walkingDirections';

test('the way starts at a known place, or else where the phone is', async () => {
  await openWalkingDirections(31.5, 35.25, 32, 0);
  await openWalkingDirections(31.5, 35.25, 32, null);
  const way = '?api=1&destination=31.5%2C35.25&travelmode=walking';
  expect(openedUrls.map((url) => new URL(url).search)).toEqual([`${way}&origin=32%2C0`, way]);
});
