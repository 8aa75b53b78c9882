import { createHeldAnswer } from './heldAnswer';

function later<Value>() {
  let resolve!: (value: Value) => void;
  let reject!: (failure: Error) => void;
  const promise = new Promise<Value>((yes, no) => {
    resolve = yes;
    reject = no;
  });
  return { promise, resolve, reject };
}

const add = (item: string) => (items: string[]) => [...items, item];

test('only the answer to the latest load counts, and a failed one keeps what was there', async () => {
  const held = createHeldAnswer<string[]>();
  const slow = later<string[]>();
  const first = held.load(() => slow.promise);
  await held.load(async () => ['new']);
  slow.resolve(['old']);
  await first;
  expect(held.getState()).toEqual({ data: ['new'], failure: null, isLoading: false });

  const failure = new Error('no network');
  await held.load(() => Promise.reject(failure));
  expect(held.getState()).toEqual({ data: ['new'], failure, isLoading: false });
});

test('on a line that breaks again and again the first answer shows that comes', async () => {
  const held = createHeldAnswer<string[]>();
  const [first, second, third] = [later<string[]>(), later<string[]>(), later<string[]>()];
  const loads = [
    held.load(() => first.promise),
    held.load(() => second.promise, true, true),
    held.load(() => third.promise, true, true),
  ];
  first.reject(new Error('broken'));
  second.resolve(['a']);
  await loads[1];
  expect(held.getState()).toMatchObject({ data: ['a'], failure: null });
  third.resolve(['a', 'b']);
  await Promise.all(loads);
  expect(held.getState()).toEqual({ data: ['a', 'b'], failure: null, isLoading: false });
});

test('changes show while they are written, and go one by one when their write fails', async () => {
  const held = createHeldAnswer<string[]>();
  await held.load(async () => ['a']);
  const [lost, kept] = [later<void>(), later<void>()];
  const losing = held.attempt(add('lost'), () => lost.promise);
  const keeping = held.attempt(add('kept'), () => kept.promise);
  expect(held.getState().data).toEqual(['a', 'lost', 'kept']);

  lost.reject(new Error('refused'));
  await expect(losing).rejects.toThrow('refused');
  kept.resolve();
  await keeping;
  expect(held.getState().data).toEqual(['a', 'kept']);
});

test.each(['the first', 'a later'])('%s answer that was on its way during a change is asked for again', async (which) => {
  const held = createHeldAnswer<string[]>();
  if (which === 'a later') await held.load(async () => ['a']);
  const stored = ['a'];
  const before = later<string[]>();
  const answers = [() => before.promise, async () => [...stored]];
  const loading = held.load(() => answers.shift()!());
  await held.attempt(add('b'), async () => void stored.push('b'));
  before.resolve(['a']);
  await loading;
  expect(held.getState()).toEqual({ data: ['a', 'b'], failure: null, isLoading: false });
  expect(answers).toHaveLength(0);
});
