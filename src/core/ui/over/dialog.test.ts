import { coverDialogs, delayDialogs, dismissDialog, getSnapshot, holdBackDialogs, pressDialogButton, showDialog, subscribe } from './dialog';

const shownId = () => getSnapshot().dialog!.id;

test('dialogs wait for one another, and a button may ask the next question', async () => {
  const titles: string[] = [];
  const stop = subscribe(() => titles.push(getSnapshot().open ? getSnapshot().dialog!.title : 'closed'));
  let followUp: Promise<number | null> | undefined;
  const first = showDialog({
    title: 'first',
    buttons: [{ label: 'a' }, { label: 'b', onPress: () => (followUp = showDialog({ title: 'third' })) }],
  });
  const second = showDialog({ title: 'second' });

  const firstId = shownId();
  pressDialogButton(firstId, 1);
  pressDialogButton(firstId, 0);
  expect(await first).toBe(1);
  pressDialogButton(shownId(), 0);
  expect(await second).toBe(0);
  pressDialogButton(shownId(), 0);
  expect(await followUp).toBe(0);
  expect(titles).toEqual(['first', 'second', 'third', 'closed']);
  stop();
});

test.each([
  ['the cancel button', [{ label: 'a' }, { label: 'c', style: 'cancel' }], 1],
  ['the only button', [{ label: 'a' }], 0],
  ['no answer', [{ label: 'a' }, { label: 'b' }], null],
  ['no answer', undefined, null],
] as const)('leaving a dialog means %s', async (_meaning, buttons, answer) => {
  const pressed: number[] = [];
  const asked = showDialog({
    title: '',
    buttons: buttons?.map((button, index) => ({ ...button, onPress: () => pressed.push(index) })),
  });
  dismissDialog(shownId());
  expect(await asked).toBe(answer);
  expect(pressed).toEqual(answer === null ? [] : [answer]);
});

test('while dialogs are held back nothing is asked, and what was asked is over', async () => {
  const before = showDialog({ title: 'before' });
  const release = holdBackDialogs();
  expect(getSnapshot().open).toBe(false);
  expect(await Promise.all([before, showDialog({ title: 'meanwhile' })])).toEqual([null, null]);
  release();
  void showDialog({ title: 'after' });
  expect(getSnapshot()).toMatchObject({ open: true, dialog: { title: 'after' } });
  dismissDialog(shownId());
});

test('a question whose screen is covered waits for it, and does not keep others waiting', async () => {
  const asked = showDialog({ title: 'below' });
  const uncover = coverDialogs();
  expect(getSnapshot().open).toBe(false);
  const meanwhile = showDialog({ title: 'above' });
  const uncoverBoth = coverDialogs();
  uncover();
  expect(getSnapshot()).toMatchObject({ open: true, dialog: { title: 'below' } });
  pressDialogButton(shownId(), 0);
  expect(await asked).toBe(0);
  uncoverBoth();
  pressDialogButton(shownId(), 0);
  expect(await meanwhile).toBe(0);
});

test('a question that is asked while a call rings comes after it', async () => {
  const answered = delayDialogs();
  const asked = showDialog({ title: 'saved' });
  expect(getSnapshot().open).toBe(false);
  answered();
  pressDialogButton(shownId(), 0);
  expect(await asked).toBe(0);
});
