import { barValue, drawBarShapes } from './waveformBars';

const WAVE_TOP = 90 * Math.PI;

test.each([
  ['no meter', undefined, 0.13, 0.08],
  ['silence', -80, 0.13, 0.08],
  ['half as loud', -25, 0.13 + 0.275 + 0.075, 0.08 + 0.275 + 0.075],
  ['as loud as can be', 6, 0.13 + 0.55 + 0.15, 0.08 + 0.55 + 0.15],
])('%s moves the middle bar a little further than the outer ones', (_, metering, middle, outer) => {
  const bars = drawBarShapes(() => 0).map((shape) => barValue(shape, metering, WAVE_TOP));
  expect(bars).toHaveLength(9);
  expect(bars[4]).toBeCloseTo(middle);
  expect([bars[0], bars[8]]).toEqual([expect.closeTo(outer), expect.closeTo(outer)]);
});

test('a bar never leaves its frame', () => {
  const [first] = drawBarShapes(() => 0.999);
  expect(barValue(first!, 0, WAVE_TOP - first!.phaseMs)).toBe(1);
});
