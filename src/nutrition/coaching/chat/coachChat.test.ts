import { ApiError } from '@/core/api/ApiError';
import { nutritionApi } from '../../shared/nutritionApi';
import { handClock, settle } from '@/platform/testing/handClock';
import { talkTo } from '@/platform/testing/settings';
import { startService, type RunningService } from '../../../../dev-server';
import { coachMessagesOf } from '../../../../dev-server/domains/nutrition/coaching/conversation';
import { createCoachChat, type CoachChat } from './coachChat';
import { cleanForSpeech, timeText } from './chatTexts';
import { askOnce } from './questions';

let running: RunningService;
let clock: ReturnType<typeof handClock>;
let spoken: { text: string; end: () => void }[];
let open: CoachChat[];
beforeAll(async () => {
  running = await startService();
  talkTo(running.url);
});
beforeEach(() => {
  clock = handClock();
  spoken = [];
  open = [];
});
afterEach(() => {
  for (const chat of open) chat.leave();
  running.controls.clear();
});
afterAll(() => running.close());

async function until(isSo: () => boolean): Promise<void> {
  for (let tries = 0; !isSo(); tries += 1) {
    if (tries > 500) throw new Error('not in time');
    await new Promise((resolve) => setTimeout(resolve, 5));
  }
}

/** The line breaks once the next message has arrived, or before. */
let breaks: 'before' | 'after' | null = null;

/** Histories that have arrived. */
let histories = 0;
const api = {
  ...nutritionApi,
  getMessages: (token: string) => nutritionApi.getMessages(token).finally(() => (histories += 1)),
};
const question = {
  ...nutritionApi,
  async sendMessage(...sent: Parameters<typeof nutritionApi.sendMessage>) {
    const when = breaks;
    breaks = null;
    const answer = when === 'before' ? {} : await nutritionApi.sendMessage(...sent);
    if (when) throw new ApiError('', 0);
    return answer;
  },
};

/** Turns the clock to the next look at the history and waits for what comes of it. */
async function look(after: number): Promise<void> {
  const before = histories;
  await clock.advance(after);
  await until(() => histories > before);
  await settle();
}

let lastUser = 30;
async function openChat(userId = (lastUser -= 1)) {
  const token = running.controls.actAs(userId);
  const speech = { speak: (text: string, _language: string, end: () => void) => void spoken.push({ text, end }), stop: () => {} };
  const chat = createCoachChat({ api, clock, speech });
  open.push(chat);
  chat.enter(token);
  await until(() => !chat.getState().isLoading);
  return {
    chat,
    token,
    kept: coachMessagesOf(running.service),
    userId,
    ask: (content: string) => {
      const { send } = askOnce(question, userId, { content, recipient: 'ai' }, false);
      return chat.postChatMessage(() => send(token));
    },
    senders: () => chat.getState().messages.map(({ sender_type }) => sender_type),
  };
}

test('a new conversation opens with a welcome and the check of the day, both read aloud once', async () => {
  const { chat, senders, token } = await openChat();
  expect(senders()).toEqual(['ai', 'ai']);
  expect(spoken).toHaveLength(2);
  chat.leave();
  chat.enter(token);
  await until(() => !chat.getState().isChecking);
  expect(spoken).toHaveLength(2);
});

test('each of two quick questions gets its answer, and the last one ends the wait', async () => {
  const { ask, senders, chat } = await openChat();
  await ask('De l’eau ?');
  running.controls.moveClock(3000);
  await ask('Des protéines ?');
  await look(3000);
  expect(senders()).toEqual(['ai', 'ai', 'client', 'ai', 'client']);
  expect(chat.getState().speaking).not.toBeNull();
  running.controls.moveClock(3000);
  await look(5000);
  expect(senders().at(-1)).toBe('ai');
  const before = histories;
  await clock.advance(60_000);
  expect(histories).toBe(before);
});

test('without an answer there are five looks; out of view there is none, and nothing is said', async () => {
  const { ask, chat } = await openChat();
  await ask('Allô ?');
  for (const delay of [3000, 5000, 5000, 8000, 8000]) await look(delay);
  const before = histories;
  await clock.advance(60_000);
  await ask('Encore ?');
  chat.leave();
  running.controls.moveClock(3000);
  await clock.advance(60_000);
  expect(histories).toBe(before);
  expect(spoken).toHaveLength(2);
});

test('who leaves after a question and opens the chat again sees its answer come', async () => {
  const { ask, chat, userId } = await openChat();
  await ask('De l’eau ?');
  chat.leave();
  const { senders } = await openChat(userId);
  expect(senders()).toEqual(['ai', 'ai', 'client']);
  running.controls.moveClock(3000);
  await look(3000);
  expect(senders().at(-1)).toBe('ai');
});

test('a check that arrives after the screen was left stays silent', async () => {
  running.controls.plan('/nutrition/messages/daily-check', { kind: 'delay', milliseconds: 150 });
  const opening = openChat();
  await until(() => spoken.length === 1);
  open[0]!.leave();
  const { senders } = await opening;
  expect(senders()).toEqual(['ai', 'ai']);
  expect(spoken).toHaveLength(1);
});

test('a message that the history already holds is not shown twice', async () => {
  const { chat, ask, senders, kept, userId, token } = await openChat();
  running.controls.plan('/nutrition/messages', { kind: 'delay', milliseconds: 50 });
  const loading = chat.loadChat();
  await ask('Bonjour');
  await loading;
  chat.enter(token);
  await until(() => senders().length === kept.of(userId).length);
  expect(senders()).toEqual(['ai', 'ai', 'client']);
});

test('a message that arrived is not typed again because its answer got lost', async () => {
  const { ask, senders, chat } = await openChat();
  await ask('Merci');
  breaks = 'before';
  await expect(ask('Merci')).rejects.toMatchObject({ status: 0 });
  breaks = 'after';
  await ask('Merci');
  expect(senders()).toEqual(['ai', 'ai', 'client', 'client']);
  expect(chat.getState().isSending).toBe(false);
});

test('an open microphone hears nothing read aloud', async () => {
  const { ask, senders, chat } = await openChat();
  await ask('De l’eau ?');
  chat.listen(true);
  running.controls.moveClock(3000);
  await look(3000);
  expect(senders().at(-1)).toBe('ai');
  expect(spoken).toHaveLength(2);
  expect(chat.getState().speaking).toBeNull();
});

test('the end of one speech leaves the mark of the next', async () => {
  const { chat } = await openChat();
  const [first, second] = chat.getState().messages;
  chat.speakMessage(first!);
  const { end } = spoken.at(-1)!;
  chat.speakMessage(second!);
  end();
  expect(chat.getState().speaking).toBe(second!.id);
  spoken.at(-1)!.end();
  expect(chat.getState().speaking).toBeNull();
});

test.each([
  ['**Bravo** 🎉 pour *ta* journée', 'Bravo pour ta journée'],
  ['## Menu\nRiz\n\n# Soir\nSoupe ☀', 'Menu\nRiz Soir\nSoupe'],
  ['2 * 3 ↺', '2 * 3 ↺'],
  ['**a\nb**', 'a\nb'],
])('%j is read as %j', (text, read) => expect(cleanForSpeech(text)).toBe(read));

test('times are written in French', () => expect(timeText('2026-03-05T08:07:00')).toBe('05/03 08:07'));
