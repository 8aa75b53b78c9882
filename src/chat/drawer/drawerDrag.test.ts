import { panelAsksToClose, tabAsksToToggle } from './drawerDrag';

test.each([
  ['a tap with a trembling finger', false, 4, 0, 5, true],
  ['a short drag', false, 40, 0, 40, false],
  ['a long one', false, 60, 0, 60, true],
  ['a short but fast one', false, 20, 301, 20, true],
  ['one the wrong way', false, -60, -400, 60, false],
  ['an open drawer pulled further', true, 60, 400, 60, false],
  ['an open drawer pushed back', true, -51, 0, 51, true],
])('%s', (_, isOpen, distance, speed, wholeMovement, toggles) => {
  expect(tabAsksToToggle(isOpen, { distance, speed }, wholeMovement)).toBe(toggles);
});

test('the panel closes after 50 points or a quick flick', () => {
  const closes = [[-30, 0], [-51, 0], [-10, -301], [60, 0]].map(([distance, speed]) =>
    panelAsksToClose({ distance: distance!, speed: speed! }),
  );
  expect(closes).toEqual([false, true, true, false]);
});
