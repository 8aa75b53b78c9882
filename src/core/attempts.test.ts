import { ApiError } from '@/core/api/ApiError';
import { pause } from '@/platform/clock';
import { appForeground } from '@/platform/testing/appState';
import { handClock, settle } from '@/platform/testing/handClock';
import { memoryKeptFiles } from '@/platform/testing/memory';
import { type Attempt, createAttempts } from './attempts';
import { createKept } from './kept';

const ME = 1;
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** What becomes of a write; `slow` is answered after a minute. */
type Fate = 'answered' | 'slow' | 'lost on the way there' | 'lost on the way back' | 'refused' | 'broken';

/** A phone whose app can end at any time, and a service that keeps what it is told. */
function scene() {
  const files = memoryKeptFiles();
  const clock = handClock();
  let kept = createKept({ files, clock, foreground: appForeground });
  let attempts = createAttempts(kept, clock);
  const stored: { id: number; text: string; room: string }[] = [];
  const keep = (text: string, room = '') => void stored.push({ id: stored.length + 1, text, room });
  let refusal: number | undefined;

  async function reach(fate: Fate, arrive: () => void): Promise<void> {
    if (fate === 'refused') throw new ApiError('', 409);
    if (fate === 'broken') throw new ApiError('', 500);
    if (fate !== 'lost on the way there') arrive();
    if (fate === 'slow') await pause(clock, MINUTE);
    else if (fate !== 'answered') throw new ApiError('', 504);
  }
  const find = (text: string, room = '') => async () => {
    if (refusal !== undefined) throw new ApiError('', refusal);
    return stored.filter((one) => one.text === text && one.room === room);
  };
  const told = (sending: Promise<unknown>, end: () => void) =>
    sending.then(
      () => (end(), 'sent'),
      () => 'failed',
    );

  return {
    clock,
    stored,
    keep,
    kept: () => [...files.texts.keys()],
    endApp(): void {
      kept = createKept({ files, clock, foreground: appForeground });
      attempts = createAttempts(kept, clock);
    },
    leave: () => kept.forget(ME),
    empty: () => attempts.leave(ME, 'field'),
    /** Until it is called without a status, nobody can say what has arrived. */
    silence: (status?: number) => void (refusal = status),

    /** A form to send from, as often as it is pressed. `of` is what it holds, where it comes back after the app has ended. */
    form(text: string, of?: string[], kind?: Pick<Attempt<unknown>, 'worksForMs' | 'isUnmistakable'>) {
      let fate: Fate;
      const sending = attempts.begin<unknown>(ME, { place: 'field', of, find: find(text), ...kind }, () => reach(fate, () => keep(text)));
      return (next: Fate = 'answered') => {
        fate = next;
        return told(sending.send(''), sending.end);
      };
    },
    press(text: string, fate?: Fate) {
      return this.form(text, [text])(fate);
    },
    copy(rooms: string[], fate: Fate, reached = rooms) {
      const copies = rooms.map((room) => ({ place: 'copies', of: [room], find: find('copy', room) }));
      const { send, end } = attempts.beginEach(ME, copies, (_, open) =>
        reach(fate, () => open.forEach((index) => reached.includes(rooms[index]!) && keep('copy', rooms[index]))),
      );
      return told(send(''), end);
    },
  };
}

type Scene = ReturnType<typeof scene>;

test.each<[name: string, story: (phone: Scene) => Promise<string>[] | Promise<string[]>, told: string[], stored: number]>([
  [
    'an answer that gets lost is made up for, and the same said again is something new',
    async (phone) => [await phone.press('a', 'lost on the way back'), await phone.press('a')],
    ['sent', 'sent'],
    2,
  ],
  [
    'the second of two equal ones never leaves: the first is not taken for it',
    async (phone) => [await phone.press('a'), await phone.press('a', 'lost on the way there'), await phone.press('a')],
    ['sent', 'failed', 'sent'],
    2,
  ],
  [
    'the app ends while it is on its way, and the form comes back as it was',
    async (phone) => {
      void phone.press('a', 'slow');
      await settle();
      phone.endApp();
      return [await phone.press('a'), await phone.press('a')];
    },
    ['sent', 'sent'],
    2,
  ],
  [
    'the service still works on it at the next press',
    async (phone) => {
      const press = phone.form('a', ['a'], { worksForMs: MINUTE });
      const first = await press('lost on the way there');
      const second = press();
      await phone.clock.advance(MINUTE / 2);
      phone.keep('a');
      await phone.clock.advance(MINUTE / 2);
      return [first, await second];
    },
    ['failed', 'sent'],
    1,
  ],
  [
    'the service has said itself that it failed: the next press doesn’t wait for it, also after a new start',
    async (phone) => {
      const press = (fate?: Fate) => phone.form('a', ['a'], { worksForMs: MINUTE })(fate);
      const told = [await press('broken'), await press('broken')];
      await phone.clock.advance(MINUTE / 6);
      phone.endApp();
      return [...told, await press()];
    },
    ['failed', 'failed', 'sent'],
    1,
  ],
  [
    'the form is opened once more while it is on its way',
    async (phone) => {
      const first = phone.press('a', 'slow');
      await settle();
      const second = phone.press('a');
      await phone.clock.advance(MINUTE);
      return Promise.all([first, second]);
    },
    ['sent', 'sent'],
    1,
  ],
  [
    'the form is opened once more while it is still looked for',
    async (phone) => Promise.all([phone.press('a'), phone.press('a')]),
    ['sent', 'sent'],
    1,
  ],
  [
    'it is given up while it is on its way, and the same is said again',
    async (phone) => {
      const first = phone.press('a', 'slow');
      await settle();
      phone.empty();
      const second = phone.press('a');
      await phone.clock.advance(MINUTE);
      return Promise.all([first, second]);
    },
    ['sent', 'sent'],
    2,
  ],
  [
    'it fails, is written by hand elsewhere, and hours later the same is said again',
    async (phone) => {
      const first = await phone.press('a', 'lost on the way there');
      phone.keep('a');
      phone.empty();
      await phone.clock.advance(5 * HOUR);
      return [first, await phone.press('a')];
    },
    ['failed', 'sent'],
    2,
  ],
  [
    'as long as the look-up is not answered, nothing goes out once more',
    async (phone) => {
      const press = phone.form('a');
      const line = press('lost on the way back');
      phone.silence(503);
      const told = [await line, await press(), await press()];
      phone.silence();
      return [...told, await press()];
    },
    ['failed', 'failed', 'failed', 'sent'],
    1,
  ],
  [
    'what can’t be mistaken leaves unseen, but never twice',
    async (phone) => {
      phone.silence(503);
      const press = phone.form('a', [], { isUnmistakable: true });
      const told = [await press('lost on the way back'), await press()];
      phone.silence();
      phone.endApp();
      told.push(await phone.form('a', [], { isUnmistakable: true })());
      phone.silence(503);
      return [...told, await phone.form('b', [], { isUnmistakable: true })()];
    },
    ['failed', 'failed', 'sent', 'sent'],
    2,
  ],
  [
    'what was refused is over: the same once more is looked at afresh',
    async (phone) => {
      const press = phone.form('a');
      const refused = await press('refused');
      phone.keep('a');
      return [refused, await press()];
    },
    ['failed', 'sent'],
    2,
  ],
  [
    'two equal ones are open, and what one has found is not the other’s',
    async (phone) => {
      const [one, other] = [phone.form('a'), phone.form('a')];
      const first = [await one('lost on the way there'), await other('lost on the way back')];
      return [...first, await one()];
    },
    ['failed', 'sent', 'sent'],
    2,
  ],
  [
    'of two rooms one has it, also after a new start: only the other gets it again',
    async (phone) => {
      const first = await phone.copy(['x', 'y'], 'lost on the way back', ['x']);
      phone.endApp();
      return [first, await phone.copy(['y', 'x', 'z'], 'answered')];
    },
    ['failed', 'sent'],
    3,
  ],
])('%s', async (_, story, told, count) => {
  const phone = scene();
  expect(await story(phone)).toEqual(told);
  expect(phone.stored).toHaveLength(count);
});

test('what has arrived is told soon, though nobody says which one of several it is', async () => {
  jest.useFakeTimers();
  const attempts = createAttempts(createKept({ files: memoryKeptFiles(), clock: handClock(), foreground: appForeground }), handClock());
  const told: string[] = [];
  async function press(text: string, write: () => Promise<object>): Promise<void> {
    const find = (_: string, known?: unknown) => (known ? new Promise<never>(() => {}) : Promise.resolve([]));
    const { send } = attempts.begin<object>(ME, { place: 'field', of: [text], find }, write);
    void send('').then(() => told.push('sent'), () => told.push('failed'));
    await jest.advanceTimersByTimeAsync(10_000);
  }
  await press('a', () => Promise.reject(new ApiError('', 0)));
  await press('b', async () => ({}));
  expect(told).toEqual(['failed', 'sent']);
  jest.useRealTimers();
});

test('nothing stays on the phone of what was sent, given up, or left for a month, or whose account leaves', async () => {
  const phone = scene();
  await phone.press('a');
  await phone.press('b', 'lost on the way there');
  await phone.clock.advance(HOUR);
  expect(phone.kept()).toHaveLength(1);
  phone.empty();
  await phone.clock.advance(HOUR);
  expect(phone.kept()).toEqual([]);

  await phone.press('b', 'lost on the way there');
  await phone.clock.advance(31 * 24 * HOUR);
  phone.endApp();
  await phone.press('c');
  await phone.clock.advance(HOUR);
  expect(phone.kept()).toEqual([]);

  const leaving = phone.press('d', 'lost on the way there');
  phone.leave();
  await leaving;
  await phone.clock.advance(HOUR);
  expect(phone.kept()).toEqual([]);
});
