/*
 * Checks that followRide leaves no position service running and reports nothing more once it is
 * closed, whichever step it had reached, and that a refusal is passed on. The fake phone answers
 * when the test tells it to, which lets a close fall between any two steps.
 */
import type { Coordinates } from '@/platform/phone/position.types';
import { followRide } from './followRide';

/**
 * setImmediate fires after the waiting promise callbacks, so followRide has gone as far as it can
 * by then.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));

/** A phone that takes its time with everything. */
function slowPhone() {
  let allow!: (granted: boolean) => void;
  let begin!: () => void;
  let move: (where: Coordinates) => void = () => {};
  // Holds one entry per service that was started and not yet stopped; a leak shows as a size above
  // 0.
  const running = new Set<object>();
  const position = {
    askPermission: () => new Promise<boolean>((resolve) => (allow = resolve)),
    current: () => Promise.reject(new Error('not asked for')),
    follow: (onMove: typeof move) =>
      new Promise<() => void>((resolve) => {
        const service = {};
        running.add(service);
        move = onMove;
        begin = () => resolve(() => void running.delete(service));
      }),
  };
  return { position, running, allow: (granted: boolean) => allow(granted), begin: () => begin(), move: (where: Coordinates) => move(where) };
}

test.each(['before the permission', 'before the first position', 'on the way'])(
  'nothing goes on measuring for a list that closes %s',
  async (when) => {
    const phone = slowPhone();
    const [onMove, onEnd] = [jest.fn(), jest.fn()];
    const close = followRide(phone.position, { onMove, onEnd });
    if (when === 'before the permission') close();
    phone.allow(true);
    await settle();
    if (when === 'before the first position') close();
    // `begin` gets its value when `follow` is called, which never happens if the list closed
    // before the permission.
    if (when !== 'before the permission') phone.begin();
    await settle();
    if (when === 'on the way') {
      phone.move({ latitude: 1, longitude: 2 });
      close();
    }
    // A position that comes after closing must not be counted below.
    phone.move({ latitude: 3, longitude: 4 });
    expect(phone.running.size).toBe(0);
    expect(onMove).toHaveBeenCalledTimes(when === 'on the way' ? 1 : 0);
    expect(onEnd).not.toHaveBeenCalled();
  },
);

test('a refusal is told', async () => {
  const phone = slowPhone();
  const onEnd = jest.fn();
  followRide(phone.position, { onMove: jest.fn(), onEnd });
  phone.allow(false);
  await settle();
  expect(onEnd).toHaveBeenCalledWith('refused');
});
