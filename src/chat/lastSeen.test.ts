import { numberOf } from '@/core/api/unchecked';
import { kept } from '@/core/kept';
import { putInForeground } from '@/platform/testing/appState';
import { keptFiles } from '@/platform/testing/keptFiles';
import { createLastSeen } from './lastSeen';

afterEach(() => putInForeground(true));

test('what was seen is there at the next start, for its own account, and the oldest makes room', () => {
  const seen = createLastSeen('numbers', 3, numberOf);
  seen.put(1, [[1, 10], [2, 20], [3, 30]]);
  seen.put(1, [[1, 10], [2, 21]]);
  seen.put(1, [[4, 40]]);
  expect([...seen.of(1)]).toEqual([[3, 30], [2, 21], [4, 40]]);
  seen.put(1, [[3, undefined]]);
  putInForeground(false);
  expect(keptFiles.read('1', 'numbers')).toBe('[[2,21],[4,40]]');
  expect(seen.of(2).size).toBe(0);

  keptFiles.write('3', 'numbers', '[[5,50],[6,"x"],7,null]');
  expect([...seen.of(3)]).toEqual([[5, 50]]);
  kept.forget(1);
  seen.put(1, [[1, 10]]);
  expect(seen.of(1).size).toBe(0);
});
