import { startService, type RunningService } from '../../../dev-server';
import { talkOf } from '../../../dev-server/domains/chat/talk';
import { ApiError } from '@/core/api/ApiError';
import { askMessagesAhead } from '@/core/api/messagesAhead';
import type { uploadForRoom } from '@/core/media/uploads';
import { talkTo } from '@/platform/testing/settings';
import { emptyRoom, endsWithTest, type Phone, phoneOf, until } from '../testing/phone';

const ME = 1;
const OTHER = 2;
const SPEED = 20;

let running: RunningService;
let room: number;

beforeEach(async () => {
  running = await startService();
  endsWithTest(() => running.close());
  talkTo(running.url);
  room = emptyRoom(running, 'LY386', [ME, OTHER]);
});

async function openPhone(userId = ME, options: Parameters<typeof phoneOf>[2] = {}) {
  const phone = phoneOf(running, userId, { speed: SPEED, ...options });
  phone.look();
  phone.open('flight', room);
  // What is said before the service knows of the joining comes with a page, not as an event.
  const hasJoined = () => running.service.realtime.sockets.adapter.rooms.get(`flight:${room}`)?.has(phone.socket.id!);
  await until(() => phone.socket.connected && hasJoined() && !phone.isLoading);
  return phone;
}

/** The other one writes, from wherever. */
const say = (content: string) =>
  talkOf(running.service).post({ type: 'flight', id: room }, OTHER, { type: 'text', content });

const statuses = (phone: { messages: { content: string | null; local_status?: string }[] }) =>
  phone.messages.map(({ content, local_status }) => [content, local_status ?? 'stored']);

test('a text shows at once, is stored, reaches the other and is read there', async () => {
  const [me, other] = [await openPhone(), await openPhone(OTHER)];
  me.handleSendText('Bonjour', { senderName: 'Noor', content: 'Salut', type: 'text' });
  expect(statuses(me)).toEqual([['Bonjour', 'sending']]);
  await until(() => other.texts.includes('Bonjour') && me.messages[0]?.read_by?.length);
  expect(statuses(me)).toEqual([['Bonjour', 'stored']]);
  expect(me.messages[0]).toMatchObject({ metadata: { quote: { senderName: 'Noor' } }, read_by: [{ user_id: OTHER }] });
  expect([me.vibrations, other.vibrations]).toEqual([[], [40]]);
});

test.each<[string, (phone: Phone) => void]>([
  ['goes on to another screen', (phone) => phone.look()()],
  ['closes the chat', (phone) => phone.engine.close()],
  ['puts the phone away', (phone) => phone.sleep()],
])('whoever %s at once has read what was there', async (_, leave) => {
  const isRead = () => running.world.messages.at(-1)!.read_by?.length;
  say('one');
  const me = await openPhone();
  await until(isRead);
  // What came in while joining is still asked for when the user leaves.
  running.controls.plan('/messages', { kind: 'delay', milliseconds: 300 });
  say('two');
  await until(() => me.texts.includes('two'));
  leave(me);
  await until(isRead);
  expect(running.world.messages.at(-1)).toMatchObject({ content: 'two', read_by: [{ user_id: ME }] });
});

test('many messages at once shake the phone once', async () => {
  const me = await openPhone(ME, { now: () => 0 });
  let heard = 0;
  me.socket.on('message:new', () => (heard += 1));
  ['one', 'two', 'three'].forEach(say);
  await until(() => heard === 3);
  expect(me.vibrations).toEqual([40]);
});

test('what does not leave says so, and can be sent again or dropped', async () => {
  const me = await openPhone();
  me.socket.disconnect();
  me.handleSendText('one');
  me.handleSendText('two');
  expect(statuses(me)).toEqual([['one', 'failed'], ['two', 'failed']]);
  const [one, two] = me.failed;
  me.socket.connect();
  await until(() => me.socket.connected);
  me.discardSend(two!.id);
  me.retrySend(one!.id);
  await until(() => me.hasArrived);
  expect(statuses(me)).toEqual([['one', 'stored']]);
});

test('what was not sent waits in its conversation for the account that wrote it', async () => {
  const second = emptyRoom(running, 'AF006', [ME, OTHER]);
  const me = await openPhone();
  running.controls.planEmit('message:send', 'lose');
  me.handleSendText('lost');
  me.open('flight', second);
  expect(me.texts).toEqual([]);
  await new Promise((resolve) => setTimeout(resolve, (1.1 * 20_000) / SPEED));
  me.open('flight', room, OTHER);
  expect(me.texts).toEqual([]);
  me.open('flight', room);
  expect(statuses(me)).toEqual([['lost', 'failed']]);
  me.retrySend(me.failed[0]!.id);
  await until(() => me.hasArrived);
  expect(statuses(me)).toEqual([['lost', 'stored']]);
});

test.each([429, 401])('what is there already is not sent again, also where a %i stands in the way of looking', async (status) => {
  say('before');
  const me = await openPhone();
  running.controls.planEmit('message:send', 'lose-answer', 2);
  // Nothing comes back by itself either.
  me.socket.off('message:new');
  me.handleSendText('ok');
  me.handleSendText('ok');
  await until(() => me.failed.length === 2);
  running.controls.plan('/messages', { kind: 'refuse', status, body: {} }, 2);
  for (const press of ['refused', 'answered']) {
    for (const { id } of me.failed) me.retrySend(id);
    await until(() => me.failed.length === (press === 'refused' ? 2 : 0));
  }
  await until(() => me.messages.length === 3 && me.hasArrived);
  const stored = running.world.messages.filter(({ room_id }) => room_id === room).map(({ content }) => content);
  expect(stored).toEqual(['before', 'ok', 'ok']);
});

test('after the app has ended, what had arrived stands once, and the rest waits for its own account', async () => {
  const me = await openPhone();
  running.controls.planEmit('message:send', 'lose-answer');
  me.socket.off('message:new');
  me.handleSendText('ok');
  const stored = () => running.world.messages.filter(({ room_id }) => room_id === room).map(({ content }) => content);
  await until(() => stored().length === 1);
  running.controls.planEmit('message:send', 'lose');
  me.handleSendText('ok');
  await new Promise((resolve) => setTimeout(resolve, 50));
  me.socket.disconnect();
  me.handleSendText('never left');
  await Promise.resolve();

  const files = me.end();
  files.write(String(ME), 'outbox~20flight~20999999', '{"items":[{"request":{"type":"te');
  const other = await openPhone(OTHER, { files });
  expect(other.texts).toEqual(['ok']);
  const again = await openPhone(ME, { files });
  await until(() => again.failed.length === 2);
  expect(statuses(again)).toEqual([['ok', 'stored'], ['ok', 'failed'], ['never left', 'failed']]);
  for (const { id } of again.failed) again.retrySend(id);
  await until(() => again.messages.length === 3 && again.hasArrived);
  expect(stored()).toEqual(['ok', 'ok', 'never left']);
  again.open('flight', 999_999);
  expect(again.texts).toEqual([]);
});

test('a lost answer fails the message until its copy is found; a refusal shows the reason', async () => {
  const me = await openPhone();
  running.controls.planEmit('message:send', 'lose');
  me.handleSendText('lost');
  await until(() => me.failed.length === 1);
  me.discardSend(me.failed[0]!.id);
  me.sendMessage({ type: 'signal', content: 'help', metadata: { vignetteCategoryId: 999 } });
  await until(() => me.dialogs.length === 1);
  expect(statuses(me)).toEqual([['help', 'failed']]);
  expect(me.dialogs[0]!.message).toMatch(/inconnue/);
});

test('what was asked for at the press is there until the newest page comes, which misses nothing', async () => {
  say('before');
  const me = phoneOf(running, ME, { speed: SPEED });
  const fetching = jest.spyOn(globalThis, 'fetch');
  askMessagesAhead(me.token, room);
  await fetching.mock.results[0]!.value;
  fetching.mockRestore();
  say('at the press');
  // The page for a line that has just opened, too.
  running.controls.plan('/messages', { kind: 'delay', milliseconds: 100 }, 2);
  me.open('flight', room);
  await until(() => me.texts.length > 0);
  expect(me.texts).toEqual(['before']);
  await until(() => me.texts.length > 1);
  expect(me.texts).toEqual(['before', 'at the press']);
});

test('another conversation takes the place of the first at once, and late answers stay out of it', async () => {
  const second = emptyRoom(running, 'AF006', [ME]);
  const me = await openPhone();
  me.handleSendText('in the first');
  await until(() => me.hasArrived);
  running.controls.plan('/messages', { kind: 'delay', milliseconds: 80 });
  me.wake();
  me.open('flight', second);
  expect(me.texts).toEqual([]);
  me.handleSendText('in the second');
  await new Promise((resolve) => setTimeout(resolve, 150));
  expect(statuses(me)).toEqual([['in the second', 'stored']]);
});

test('a page that was overtaken leaves nothing behind that would undo later news', async () => {
  say('hello');
  running.controls.plan('/messages', { kind: 'delay', milliseconds: 80 });
  const me = phoneOf(running, ME, { speed: SPEED });
  me.open('flight', room);
  void me.reloadHistory();
  await until(() => me.socket.connected && !me.isLoading);
  const { id } = me.messages[0]!;
  const message = running.world.messages.find((one) => one.id === id)!;
  me.handleReact(id, '👎');
  await until(() => me.messages[0]!.reactions.length);
  me.socket.disconnect();
  message.reactions = [];
  me.socket.connect();
  await until(() => me.socket.connected && !me.isLoading);
  expect(me.messages[0]!.reactions).toEqual([]);
});

test('older pages come once each and end', async () => {
  for (let number = 1; number <= 120; number += 1) {
    say(`text ${number}`);
  }
  const me = await openPhone();
  expect(me.messages).toHaveLength(50);
  await Promise.all([me.loadOlderMessages(), me.loadOlderMessages()]);
  expect(me.messages).toHaveLength(100);
  await me.loadOlderMessages();
  expect(me.texts).toEqual(Array.from({ length: 120 }, (_, index) => `text ${index + 1}`));
  expect(me.engine.getSnapshot().hasOlderMessages).toBe(false);
  say('text 121');
  me.wake();
  await until(() => me.messages.length === 121);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(me.messages).toHaveLength(121);
});

test('an older page that a break has kept away comes by itself', async () => {
  for (let number = 1; number <= 60; number += 1) say(`text ${number}`);
  const me = await openPhone();
  running.controls.plan('/messages', { kind: 'drop' });
  await me.loadOlderMessages();
  expect(me.messages).toHaveLength(50);
  await until(() => me.messages.length === 60);
});

describe('after a break', () => {
  /** Someone who has read 600 messages, from the first to the last, and has "text 595" in view. */
  async function openLong() {
    for (let number = 1; number <= 600; number += 1) say(`text ${number}`);
    const me = await openPhone();
    while (me.engine.getSnapshot().hasOlderMessages) await me.loadOlderMessages();
    const ids = new Map(me.messages.map(({ id, content }) => [content, id]));
    const look = (number: number) => me.handleMessagesInView([ids.get(`text ${number}`)!]);
    look(595);
    await settle();
    return { me, look };
  }

  const pagesAsked = () => running.controls.seen.filter(({ path }) => path.includes('/messages')).length;

  async function settle(): Promise<void> {
    for (let asked = -1; asked < pagesAsked(); await new Promise((resolve) => setTimeout(resolve, 100))) asked = pagesAsked();
  }

  async function breakLine(me: Awaited<ReturnType<typeof openPhone>>, meanwhile = () => {}): Promise<number> {
    const before = pagesAsked();
    me.socket.disconnect();
    meanwhile();
    me.socket.connect();
    await until(() => me.socket.connected);
    await settle();
    return pagesAsked() - before;
  }

  const remove = (...numbers: number[]) => {
    const { messages } = running.world;
    for (const number of numbers)
      messages.splice(messages.findIndex(({ content, room_id }) => content === `text ${number}` && room_id === room), 1);
  };

  test('deletions reach what is in view at once, and the rest when the reader comes near, once', async () => {
    const { me, look } = await openLong();
    // What was missed, and the latest page.
    expect(await breakLine(me, () => remove(590, 320, 30))).toBe(2);
    expect(me.texts).not.toContain('text 590');
    expect(me.texts).toEqual(expect.arrayContaining(['text 320', 'text 30']));

    const before = pagesAsked();
    for (const number of [325, 324, 325]) look(number);
    await until(() => !me.texts.includes('text 320'));
    await settle();
    look(322);
    await settle();
    expect(pagesAsked() - before).toBeLessThanOrEqual(2);
    expect(me.texts).toContain('text 30');

    expect(await breakLine(me, () => remove(321))).toBeLessThanOrEqual(4);
    await until(() => !me.texts.includes('text 321'));
    for (let number = 319; number > 0; number -= 5) look(number);
    await until(() => !me.texts.includes('text 30'));
    expect(me.messages).toHaveLength(596);
  });

  test('breaks in a row, late answers and failures neither pile up nor bring anything back', async () => {
    const { me, look } = await openLong();
    await breakLine(me, () => remove(320));
    const second = emptyRoom(running, 'AF006', [ME]);
    running.controls.plan('/messages', { kind: 'drop' }, 1);
    look(325);
    await until(() => !me.texts.includes('text 320'));
    await settle();

    const before = pagesAsked();
    for (let count = 0; count < 10; count += 1) me.wake();
    await settle();
    expect(pagesAsked() - before).toBeLessThanOrEqual(2 * 2 + 2);

    running.controls.plan('/messages', { kind: 'delay', milliseconds: 80 }, 1);
    look(100);
    me.open('flight', second);
    await new Promise((resolve) => setTimeout(resolve, 150));
    expect(me.messages).toEqual([]);
  });
});

test.each([
  ['breaks', { kind: 'drop' }],
  ['comes when too many ask', { kind: 'refuse', status: 429, body: {} }],
] as const)('a first load that %s is made up for', async (_, trouble) => {
  say('hello');
  running.controls.plan('/messages', trouble, 2);
  const me = await openPhone();
  expect(me.texts).toEqual([]);
  await until(() => me.texts.length > 0);
  expect(me.texts).toEqual(['hello']);
});

describe('attachments', () => {
  const photo = { uri: 'file:///photo.jpg', name: 'photo.jpg', mimeType: 'image/jpeg' };
  const album = [1, 2, 3].map((number) => ({ ...photo, uri: `file:///${number}.jpg` }));
  let finish: ((result: { url: string } | Error) => void)[];
  let progress: ((share: number) => void)[];
  const media = {
    pickImage: async () => ({ status: 'ok' as const, file: photo }),
    pickImages: async () => ({ status: 'ok' as const, files: album }),
    uploadForRoom: (...[, , , , , onProgress]: Parameters<typeof uploadForRoom>) =>
      new Promise<{ url: string }>((resolve, reject) => {
        progress.push(onProgress!);
        finish.push((result) => (result instanceof Error ? reject(result) : resolve(result)));
      }),
  };
  beforeEach(() => {
    finish = [];
    progress = [];
  });

  test('an album is all or nothing; its words ride on the last picture', async () => {
    const me = await openPhone(ME, { media });
    me.handlePickAlbum();
    await until(() => me.engine.getSnapshot().pendingAlbum);
    const refused = me.sendPendingAlbum('sea');
    expect(me.sendPendingAlbum('sea')).toBe(refused);
    progress[0]!(1);
    progress[1]!(0.5);
    expect(me.engine.getSnapshot().attachmentPercent).toBe(50);
    finish.forEach((end, index) => end(index === 1 ? new Error('no line') : { url: `secure:${index + 1}` }));
    expect(await refused).toBe('kept');
    expect(me.messages).toEqual([]);
    expect(me.engine.getSnapshot()).toMatchObject({ pendingAlbum: album, isSendingAttachment: false, attachmentPercent: null });

    finish = [];
    const sent = me.sendPendingAlbum('sea');
    finish.forEach((end, index) => end({ url: `secure:${index + 1}` }));
    expect(await sent).toBe('sent');
    await until(() => me.messages.length === 3 && me.hasArrived);
    expect(me.messages.map(({ metadata }) => [metadata?.albumIndex, metadata?.caption])).toEqual([
      [1, undefined],
      [2, undefined],
      [3, 'sea'],
    ]);
    expect(me.engine.getSnapshot().pendingAlbum).toBeNull();
  });

  test('an upload ends in the room where it began, or nowhere when the account has changed', async () => {
    const second = emptyRoom(running, 'AF006', [ME]);
    const me = await openPhone(ME, { media });
    const sendPhoto = async () => {
      me.handlePickImage('library');
      await until(() => me.engine.getSnapshot().pendingImage);
      return me.sendPendingImage();
    };
    const stored = () => running.world.messages.filter(({ type, sender_id }) => type === 'image' && sender_id === ME);
    const before = stored().length;

    const first = sendPhoto();
    await until(() => finish.length === 1);
    me.open('flight', second);
    finish[0]!({ url: 'secure:1' });
    await first;
    await until(() => stored().length > before);
    expect(stored().at(-1)).toMatchObject({ room_id: room, content: 'secure:1', metadata: {} });
    expect(me.messages).toEqual([]);

    const next = sendPhoto();
    await until(() => finish.length === 2);
    me.switchAccount(OTHER);
    finish[1]!({ url: 'secure:2' });
    await next;
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(stored()).toHaveLength(before + 1);
  });

  test('what cannot be sent after the chat has closed is offered again', async () => {
    const me = await openPhone(ME, { media });
    me.handlePickAlbum();
    await until(() => me.engine.getSnapshot().pendingAlbum);
    void me.sendPendingAlbum();
    me.engine.close();
    const retry = async (dialog: number) => {
      await until(() => me.dialogs.length === dialog);
      me.dialogs[dialog - 1]!.press(1);
    };
    finish[0]!(new Error('no line'));
    await retry(1);
    await until(() => finish.length === 6);
    running.controls.planEmit('message:send', 'lose', 1);
    finish.slice(3).forEach((end, index) => end({ url: `secure:${index + 1}` }));
    await retry(2);
    const stored = () => running.world.messages.filter(({ room_id }) => room_id === room).map(({ content }) => content);
    await until(() => stored().length === 3);
    expect(stored()).toEqual(['secure:2', 'secure:3', 'secure:1']);
  });

  test('a video that is uploaded after its chat has closed waits there', async () => {
    const details = { url: '/uploads/v.mp4', posterUrl: null, durationSec: 3, width: 320, height: 240 };
    let uploaded = () => {};
    const video = {
      pickVideo: async () => ({ status: 'ok' as const, file: photo }),
      compressVideo: async (uri: string) => uri,
      uploadVideo: () => new Promise<typeof details>((resolve) => (uploaded = () => resolve(details))),
    };
    const me = await openPhone(ME, { media: video });
    me.handlePickVideo('camera');
    await until(() => me.engine.getSnapshot().videoProgressLabel);
    me.engine.close();
    uploaded();
    me.open('flight', emptyRoom(running, 'AF006', [ME]));
    expect(me.engine.getSnapshot()).toMatchObject({ pendingVideo: null, isUploadingVideo: false });
    me.open('flight', room);
    await until(() => !me.engine.getSnapshot().isUploadingVideo);
    expect(me.engine.getSnapshot().pendingVideo).toEqual(details);
  });

  test('an upload that fails after its account has gone says nothing to the next one', async () => {
    const me = await openPhone(ME, { media });
    me.handleSendVoice('file:///voice.m4a', 4);
    me.switchAccount(OTHER);
    finish[0]!(new ApiError('refused', 401));
    await until(() => me.failed.length === 1 && !me.engine.getSnapshot().isSendingAttachment);
    expect(me.dialogs).toEqual([]);
  });

  test('a voice note whose upload fails is offered again', async () => {
    const me = await openPhone(ME, { media });
    me.handleSendVoice('file:///voice.m4a', 4);
    finish[0]!(new ApiError('full', 507));
    await until(() => me.dialogs.length === 1);
    me.dialogs[0]!.press(1);
    await until(() => finish.length === 2);
    finish[1]!({ url: 'secure:9' });
    await until(() => me.hasArrived);
    expect(me.messages[0]).toMatchObject({ type: 'voice', content: 'secure:9', metadata: { durationSeconds: 4 } });
  });
});
