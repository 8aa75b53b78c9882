import type { BloodAnalysis, BloodMarker } from './records';
import { markerSummary, previousValues, showsDeficiency, trendOf } from './bloodRules';

const marker = (value: BloodMarker['value'], status?: BloodMarker['status'], name = 'Ferritine'): BloodMarker => ({ name, value, unit: '', status });

const analysis = (id: number, sample_date: string | null, more: Partial<BloodAnalysis> = {}): BloodAnalysis => ({
  id,
  sample_date,
  created_at: '2026-01-15T09:00:00Z',
  ...more,
});

test.each([
  [marker(5.2, 'low'), marker(5.2, 'normal'), '=', 'none'],
  [marker(10), marker(10.0004), '=', 'none'],
  [marker(4.1, 'low'), marker(5.3, 'normal'), '+1.2', 'better'],
  [marker(140, 'normal'), marker(128, 'high'), '-12', 'worse'],
  [marker(20, 'low'), marker(7.5, 'low'), '-12', 'same'],
  [marker(0, 'high'), marker(12.5), '+13', 'better'],
  [marker(1), marker(2, 'normal'), '+1.0', 'same'],
  [marker(1), marker(2, 'high', 'FERRITINE'), '+1.0', 'worse'],
  [marker(1), marker(2, 'high', 'Férritine'), undefined, undefined],
  [marker('5,1'), marker('5.3'), '+0.2', 'same'],
  [marker(6), marker('<5'), undefined, undefined],
])('from %j to %j', (before, now, text, meaning) => {
  const previous = previousValues([analysis(2, '2026-03-01'), analysis(1, '2026-02-01', { markers: [before] })]).get(2);
  expect(trendOf(now, previous)).toEqual(text === undefined ? null : { text, meaning });
});

test('the test before counts by its day, also when it says nothing', () => {
  const markers = [marker(1)];
  const previous = previousValues([
    analysis(3, '2026-03-01', { markers }),
    analysis(1, null, { markers }),
    analysis(2, '2026-02-01', { extraction_status: 'failed' }),
  ]);
  expect([...previous.keys()]).toEqual([2, 3]);
  expect(previous.get(3)!.size).toBe(0);
  expect(previous.get(2)!.size).toBe(1);

  const [earlier, later] = [analysis(4, '2026-03-01'), analysis(5, '2026-03-01', { created_at: '2026-03-01T10:00:00Z' })];
  expect([...previousValues([later, earlier]).keys()]).toEqual([5]);
});

test.each([
  [{ markers: [marker(1, 'low'), marker(2, null), marker(3, 'high')] }, true, '3 marqueurs · 2 ⚠️ · tendances ↕'],
  [{ markers: [marker(1, 'normal')] }, false, '1 marqueurs'],
  [{ markers: [], lab_name: 'Bio 7' }, true, 'Bio 7'],
  [{}, true, 'Analyse importée'],
])('a folded row of %j', (more, hasPrevious, text) => {
  expect(markerSummary(analysis(1, null, more), hasPrevious)).toBe(text);
});

test('only a finished test with a value too low shows a deficiency', () => {
  const of = (extraction_status: string, status: 'low' | 'high') =>
    showsDeficiency([analysis(1, null, { extraction_status, markers: [marker(1, status)] })]);
  expect([of('done', 'low'), of('done', 'high'), of('processing', 'low')]).toEqual([true, false, false]);
});
