import { appForeground, putInForeground } from '@/platform/testing/appState';
import { handClock } from '@/platform/testing/handClock';
import { memoryKeptFiles } from '@/platform/testing/memory';
import { createKept } from './kept';

const asText = (value: unknown) => (typeof value === 'string' ? value : undefined);

function phone() {
  const files = memoryKeptFiles();
  const clock = handClock();
  const start = () => createKept({ files, clock, foreground: appForeground });
  return { files, clock, start };
}

test('what was typed is there at the next start, for its own account, until it is sent or the account leaves', async () => {
  const { files, clock, start } = phone();
  const before = start();
  before.write(1, 'letter to ~/Ève', 'Bonj');
  before.write(1, 'letter to ~/Ève', 'Bonjour');
  before.write(1, 'note', 'sent soon');
  before.write(2, 'note', 'of another');
  await clock.advance(1000);

  const after = start();
  expect(after.read(1, 'letter to ~/Ève', asText)).toBe('Bonjour');
  after.write(1, 'note', undefined);
  after.flush();
  expect(start().read(1, 'note', asText)).toBeUndefined();

  after.write(1, 'late', 'x');
  after.forget(1);
  await clock.advance(1000);
  expect([...files.texts.keys()]).toEqual(['2/note']);
});

test('a file that is cut off or of another kind costs what it held, and a full phone nothing', async () => {
  const { files, clock, start } = phone();
  files.texts.set('1/cut', '"Bonjo');
  files.texts.set('1/other', '{"text":"x"}');
  const kept = start();
  expect([kept.read(1, 'cut', asText), kept.read(1, 'other', asText)]).toEqual([undefined, undefined]);

  files.write = () => {
    throw new Error('no space left');
  };
  kept.write(1, 'cut', 'Bonjour');
  await clock.advance(1000);
  expect(kept.read(1, 'cut', asText)).toBe('Bonjour');
});

test('what a full phone did not take is written as soon as there is room', async () => {
  const { files, clock, start } = phone();
  const kept = start();
  const roomy = { ...files };
  files.write = (folder, name, text) => {
    if (files.texts.size > 0) throw new Error('no space left');
    roomy.write(folder, name, text);
  };
  kept.write(1, 'field', 'Bonjour');
  await clock.advance(1000);
  kept.write(1, 'being sent', 'Bonjour');
  kept.write(1, 'field', undefined);
  await clock.advance(1000);
  expect([...files.texts.keys()]).toEqual(['1/being~20sent']);

  kept.write(1, 'field', 'Et toi ?');
  await clock.advance(1000);
  expect(start().read(1, 'field', asText)).toBeUndefined();
  Object.assign(files, roomy);
  kept.write(1, 'other', 'x');
  await clock.advance(1000);
  expect(start().read(1, 'field', asText)).toBe('Et toi ?');
});

afterEach(() => putInForeground(true));

test('what can wait is written when the app is left, or after a while, and holds up nothing else', async () => {
  const { files, clock, start } = phone();
  const kept = start();
  kept.write(1, 'seen', 'Ana', 'atLeisure');
  kept.write(1, 'field', 'Bonjour');
  await clock.advance(1000);
  expect([...files.texts.keys()]).toEqual(['1/field']);
  putInForeground(false);
  expect(files.texts.get('1/seen')).toBe('"Ana"');
  kept.write(1, 'seen', 'Bob', 'atLeisure');
  await clock.advance(30_000);
  expect(files.texts.get('1/seen')).toBe('"Bob"');

  kept.write(1, 'seen', 'Eve', 'atLeisure');
  kept.welcome(2);
  await clock.advance(30_000);
  expect(files.texts.get('1/seen')).toBe('"Bob"');
});
