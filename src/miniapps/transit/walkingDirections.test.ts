import { openUrl } from '@/platform/openUrl';
import { openWalkingDirections } from './walkingDirections';

jest.mock('@/platform/openUrl', () => ({ openUrl: jest.fn(async () => false) }));

test('the way starts at a known place, or else where the phone is', async () => {
  await openWalkingDirections(31.5, 35.25, 32, 0);
  await openWalkingDirections(31.5, 35.25, 32, null);
  const asked = jest.mocked(openUrl).mock.calls.map(([url]) => new URL(url).search);
  const way = '?api=1&destination=31.5%2C35.25&travelmode=walking';
  expect(asked).toEqual([`${way}&origin=32%2C0`, way]);
});
