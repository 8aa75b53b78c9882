import type { ChatMessage } from '@/core/api/records/chat';
import { lightColors } from '@/core/theme/colors';
import { resolveBubbleColor } from './bubbleColors';
import { continuesSender } from '../feed/messageRuns';
import { buildQuoteFromMessage, quotePreview } from './quotes';
import { resolveSignalLabel } from './signalLabel';
import { detailsOf } from './details';
import { frameStyle, type FrameLook } from './frame';
import { linkParts, mapLink } from './links';
import { mediaBox, widestMedium } from './mediaBox';
import { fetchTranslation, translationMode } from './translations';
import { isAtEnd, voiceTime } from './voiceTime';

const messageOf = (fields: Partial<ChatMessage>): ChatMessage => ({
  id: 1,
  room_id: 1,
  room_type: 'flight',
  sender_id: 4,
  type: 'text',
  content: 'Bonjour',
  metadata: null,
  deleted_at: null,
  created_at: '2026-05-01T10:00:00.000Z',
  reactions: [],
  comment_count: 0,
  ...fields,
});

test.each([
  ['pink', 5, undefined, { bg: '#F2789F', text: '#FFFFFF' }],
  ['transparent', 5, undefined, { bg: 'transparent', text: '#1A1D29', border: '#8A94A6' }],
  ['transparent', 5, '#F1F5F9', { bg: 'transparent', text: '#F1F5F9', border: '#8A94A6' }],
  [null, 10, '#F1F5F9', { bg: '#27AE60', text: '#FFFFFF' }],
  ['Pink', 16, undefined, { bg: '#2F80ED', text: '#FFFFFF' }],
])('the colour "%s" of user %i', (key, senderId, themeText, expected) => {
  expect(resolveBubbleColor(key, senderId, themeText)).toEqual(expected);
});

test('a quote holds who said what, and previews as one line', () => {
  const voice = messageOf({ type: 'voice', content: 'secure:3', metadata: { transcript: 'hello' } });
  expect(buildQuoteFromMessage(voice, 'Nadia')).toEqual({ senderName: 'Nadia', content: 'hello', type: 'voice' });
  expect(buildQuoteFromMessage({ ...voice, metadata: null }, '')).toMatchObject({ senderName: 'Passager #4', content: 'secure:3' });
  expect(quotePreview({ type: 'voice', content: 'hello' })).toBe('🎤 Message vocal');
  expect(quotePreview({ type: 'text', content: 'x'.repeat(60) })).toBe('x'.repeat(60));
  expect(quotePreview({ type: 'text', content: 'x'.repeat(61) })).toBe(`${'x'.repeat(60)}…`);
  expect(quotePreview({ type: 'text', content: `${'x'.repeat(59)}🎉` })).toBe(`${'x'.repeat(59)}…`);
  expect(quotePreview({ type: 'constructor', content: 'hello' }, 3)).toBe('hel…');
});

test.each([
  [{ fr: 'Taxi', en: 'Cab', es: 'Taxi libre' }, 'es', 'Taxi libre'],
  [{ fr: 'Chargeur', en: 'Charger', es: '' }, 'es', 'Charger'],
  [{ fr: 'Chargeur' }, 'es', 'Chargeur'],
  [{ fr: '' }, 'fr', ''],
])('a signal called %j reads in "%s" as "%s"', (label, language, expected) => {
  expect(resolveSignalLabel({ label }, language)).toBe(expected);
});

test.each([
  [1920, 1080, 360, 259, 146],
  [1080, 1920, 400, 180, 320],
  [1000, 500, 400, 260, 130],
  [200, 800, 400, 80, 320],
  [100, 50, 400, 100, 50],
  [undefined, 500, 400, 220, 220],
  [0, 500, 400, 220, 220],
])('a medium of %s x %s on a window of %i takes %i x %i', (width, height, windowWidth, boxWidth, boxHeight) => {
  expect(mediaBox(width, height, widestMedium(windowWidth))).toEqual({ width: boxWidth, height: boxHeight });
});

test('links end at white space and begin in lower case', () => {
  const links = (text: string) => linkParts(text).filter(({ isLink }) => isLink).map((part) => part.text);
  expect(links('Voir https://a.example/x. Puis\nhttp://b.example')).toEqual(['https://a.example/x.', 'http://b.example']);
  expect(links('HTTPS://a.example ftp://b.example https:// rien')).toEqual([]);
  expect(linkParts('a https://b.example c').map((part) => part.text).join('')).toBe('a https://b.example c');
});

test('only a place on earth opens on the map', () => {
  expect(mapLink(48.85, -2.35)).toBe('https://maps.google.com/?q=48.85%2C-2.35');
  for (const [latitude, longitude] of [[91, 0], [0, 181], [NaN, 0], [undefined, 0]]) {
    expect(mapLink(latitude, longitude)).toBeNull();
  }
});

test.each([
  ['before playing', { playing: false, currentTime: 0, duration: 0 }, 75, '1:15'],
  ['once its length is known', { playing: false, currentTime: 0, duration: 61.6 }, 75, '1:02'],
  ['from its first moment', { playing: true, currentTime: 0, duration: 75 }, 75, '0:00'],
  ['paused on the way', { playing: false, currentTime: 9.4, duration: 75 }, null, '0:09'],
  ['without any length', { playing: false, currentTime: 0, duration: 0 }, null, '0:00'],
])('a voice shows its time %s', (_, progress, durationSeconds, expected) => {
  expect(voiceTime(progress, durationSeconds)).toBe(expected);
});

test('a voice starts over only from its end', () => {
  expect(isAtEnd({ playing: false, currentTime: 2.96, duration: 3 })).toBe(true);
  expect(isAtEnd({ playing: false, currentTime: 2.9, duration: 3 })).toBe(false);
  expect(isAtEnd({ playing: false, currentTime: 0, duration: 0 })).toBe(false);
});

test.each<[string, Partial<ChatMessage>, boolean, string | null, string, ReturnType<typeof translationMode>]>([
  ['the same language', {}, false, 'fr', 'fr', null],
  ['another language', {}, false, 'es', 'fr', 'automatic'],
  ['an unknown language', {}, false, null, 'fr', 'onRequest'],
  ['an own text', {}, true, 'es', 'fr', null],
  ['a deleted text', { deleted_at: 'x' }, false, 'es', 'fr', null],
  ['a voice without words', { type: 'voice' }, false, 'es', 'fr', null],
  ['a voice with words', { type: 'voice', metadata: { transcript: 'hola' } }, false, 'es', 'fr', 'automatic'],
  ['a signal', { type: 'signal' }, false, 'es', 'fr', null],
  ['a photo', { type: 'image', metadata: { caption: 'hola' } }, false, 'es', 'fr', null],
])('translating %s', (_, fields, isOwn, senderLanguage, readerLanguage, expected) => {
  expect(translationMode(messageOf(fields), isOwn, senderLanguage, readerLanguage)).toBe(expected);
});

const plain: FrameLook = { isDeleted: false, isSignal: false, isResolved: false, hasMedium: false, signalColor: undefined };
const blue = { bg: '#2F80ED', text: '#FFFFFF' };
const outlined = { bg: 'transparent', text: '#1A1D29', border: '#8A94A6' };

test.each([
  ['text', plain, blue, { backgroundColor: '#2F80ED', borderWidth: 0, paddingHorizontal: 16, opacity: 1 }],
  ['outlined text', plain, outlined, { backgroundColor: 'transparent', borderWidth: 1, borderColor: '#8A94A6' }],
  ['photo', { ...plain, hasMedium: true }, blue, { paddingHorizontal: 0, paddingVertical: 0 }],
  ['deleted message', { ...plain, isDeleted: true }, blue, { backgroundColor: lightColors.background, borderWidth: 1 }],
  [
    'resolved signal',
    { ...plain, isSignal: true, isResolved: true, signalColor: '#EB5757' },
    blue,
    { backgroundColor: '#EB57571a', borderWidth: 1.5, borderColor: '#EB5757', opacity: 0.6 },
  ],
])('the frame of a %s', (_, look, color, expected) => {
  expect(frameStyle(look, color, lightColors)).toMatchObject(expected);
});

test('what another phone wrote wrongly is left out', () => {
  const metadata = { quote: { senderName: 5 }, caption: { a: 1 }, width: '10', color: 'red', label: { fr: 1, en: 'Help' }, transcript: 'hola' };
  expect(detailsOf(messageOf({ metadata: metadata as never }))).toEqual({
    quote: { senderName: '', content: '', type: 'text' },
    label: { en: 'Help' },
    transcript: 'hola',
  });
  expect(detailsOf(messageOf({ metadata: 'text' as never })).quote).toBeUndefined();
});

test.each([
  ['four minutes later', { created_at: '2026-05-01T10:04:00.000Z' }, true],
  ['six minutes later', { created_at: '2026-05-01T10:06:00.000Z' }, false],
  ['by somebody else', { sender_id: 5 }, false],
])('a message %s', (_, fields, expected) => {
  expect(continuesSender(messageOf({}), messageOf(fields))).toBe(expected);
});

test.each([null, ''])('an answer whose translation is %j takes the place of no message', async (translatedText) => {
  jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(Response.json({ translatedText, detectedLanguage: 'es' }));
  await expect(fetchTranslation('token', 1, { id: undefined, language: 'fr' })).rejects.toThrow('no translation');
});
