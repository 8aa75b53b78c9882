import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { ActivityIndicator } from 'react-native';
import { messagesApi } from '@/core/api/messagesApi';
import type { ChatMessage } from '@/core/api/records/chat';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import { MessageBubble, type MessageBubbleProps } from './MessageBubble';
import { inOneStep } from './translations';
import { groupAlbums } from '../feed/messageList';
import { messageFrom } from '../records';

const auth = { token: 'token', user: { id: 1, preferred_language: 'fr' } } as AuthContextValue;
const wrapper = ({ children }: { children: ReactNode }) => (
  <AuthContext value={auth}>
    <ThemeProvider>{children}</ThemeProvider>
  </AuthContext>
);

const messageOf = (fields: Partial<ChatMessage>): ChatMessage => ({
  id: 1,
  room_id: 1,
  room_type: 'flight',
  sender_id: 2,
  type: 'text',
  content: 'hola',
  metadata: null,
  deleted_at: null,
  created_at: new Date().toISOString(),
  reactions: [],
  comment_count: 0,
  ...fields,
});

const handlers = { onLongPress: jest.fn(), onPressSender: jest.fn(), onReact: jest.fn(), onOpenComments: jest.fn() };
const bubble = (fields: Partial<ChatMessage>, more: Partial<MessageBubbleProps> = {}) => (
  <MessageBubble message={messageOf(fields)} isOwn={false} senderName="Carmen" {...handlers} {...more} />
);

beforeEach(() => jest.clearAllMocks());

/** A message is translated once it has stayed on the screen for a moment. */
const stay = () => act(() => new Promise((resolve) => setTimeout(resolve, 250)));

test('a translation belongs to its message, also when the row shows another one by then', async () => {
  const answers = new Map<number, (text: string) => void>();
  const translate = jest.spyOn(messagesApi, 'translate').mockImplementation(
    (_, id) => new Promise((resolve) => answers.set(id, (translatedText) => resolve({ translatedText, detectedLanguage: 'es' }))),
  );
  const spanish = { senderLanguage: 'es' };
  const { rerender } = render(bubble({ id: 11, content: 'uno' }, spanish), { wrapper });
  rerender(bubble({ id: 10, content: 'cero' }, spanish));
  rerender(bubble({ id: 11, content: 'uno' }, spanish));
  await stay();
  rerender(bubble({ id: 12, content: 'dos' }, spanish));
  await stay();
  await act(async () => answers.get(11)!('un'));
  await stay();
  expect(screen.getByText('dos')).toBeTruthy();
  expect(screen.queryByText('un')).toBeNull();
  await act(async () => answers.get(12)!('deux'));
  expect(await screen.findByText('deux')).toBeTruthy();

  rerender(bubble({ id: 11, content: 'uno' }, spanish));
  expect(screen.getByText('un')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'messageBubble.viewOriginal' }));
  expect(screen.getByText('uno')).toBeTruthy();
  expect(translate).toHaveBeenCalledTimes(2);
});

test('a row that comes back to a message whose answer it has missed keeps no spinner', async () => {
  let answer = () => {};
  jest.spyOn(messagesApi, 'translate').mockImplementation(
    () => new Promise((resolve) => (answer = () => resolve({ translatedText: 'tard', detectedLanguage: 'es' }))),
  );
  const slow = bubble({ id: 15, content: 'tarde' }, { senderLanguage: 'es' });
  const { rerender } = render(slow, { wrapper });
  await waitFor(() => screen.UNSAFE_getByType(ActivityIndicator), { timeout: 4000 });
  rerender(bubble({ id: 16, content: 'bonjour' }, { senderLanguage: 'fr' }));
  await act(async () => answer());
  await act(() => new Promise<void>((resolve) => inOneStep(resolve)));
  rerender(slow);
  expect(screen.getByText('tard')).toBeTruthy();
  expect(screen.UNSAFE_queryByType(ActivityIndicator)).toBeNull();
});

test('a refused translation is asked for again only by a tap', async () => {
  const translate = jest.spyOn(messagesApi, 'translate').mockRejectedValueOnce(new Error('offline'));
  const { rerender } = render(bubble({ id: 21 }, { senderLanguage: 'es' }), { wrapper });
  await stay();
  rerender(bubble({ id: 21, comment_count: 1 }, { senderLanguage: 'es' }));
  expect(translate).toHaveBeenCalledTimes(1);
  translate.mockResolvedValueOnce({ translatedText: 'salut', detectedLanguage: 'es' });
  fireEvent.press(await screen.findByText('messageBubble.errorRetry'));
  await act(async () => {});
  expect(screen.getByText('salut')).toBeTruthy();
});

const readers = [{ user_id: 3, display_name: 'Ana', avatar_url: null }];

test.each<[string, Partial<ChatMessage>, string[], boolean]>([
  ['a text', { content: 'hop' }, ['✌️', '👎', '💬'], true],
  ['a text in a group', { content: 'hop', room_type: 'group', read_by: readers }, ['✌️', '👎', '💬', '✓✓ 1'], true],
  ['a text in a room', { content: 'hop', read_by: readers }, ['✌️', '👎', '💬'], true],
  ['a text on its way', { content: 'hop', id: -1, local_status: 'sending' }, ['messageBubble.sending'], false],
  ['a text just accepted', { content: 'hop', id: -1, local_status: 'sent' }, [], false],
  ['a text that failed', { content: 'hop', id: -1, local_status: 'failed' }, ['messageBubble.sendFailed', 'messageBubble.retrySend', 'messageBubble.discardSend'], false],
  ['a signal on its way', { content: 'hop', id: -1, type: 'signal', metadata: {}, local_status: 'sent' }, [], false],
  ['a deleted text', { content: 'hop', deleted_at: 'x' }, [], false],
  [
    'a signal',
    { content: 'hop', type: 'signal', metadata: { icon: '🚕', color: '#27AE60' }, read_by: readers },
    ['✌️', '👎', '💬', '✓✓ 1', 'messageBubble.markResolved'],
    false,
  ],
])('%s offers what can be done with it', async (_, fields, offered, opensActions) => {
  render(bubble(fields, { isOwn: true, currentUserId: 1 }), { wrapper });
  await act(async () => {});
  const all = [
    'messageBubble.sending', 'messageBubble.sendFailed', 'messageBubble.retrySend', 'messageBubble.discardSend',
    '✌️',
    '👎',
    '💬',
    '✓✓ 1',
    'messageBubble.markResolved',
  ];
  expect(all.filter((label) => screen.queryByText(label))).toEqual(offered);
  fireEvent(screen.getByText(fields.deleted_at ? 'messageBubble.deleted' : 'hop'), 'longPress');
  // The event itself reaches the handler's property where the bubble holds it back.
  const opened = handlers.onLongPress.mock.calls.filter(([message]) => message?.content === 'hop');
  expect(opened).toHaveLength(opensActions ? 1 : 0);
});

test('an album is as far as its worst picture, and sends or drops all that failed', async () => {
  const states = [undefined, 'failed', 'sending', 'failed'] as const;
  const album = states.map((local_status, index) =>
    messageOf({ id: local_status ? -index : 1, type: 'image', content: `secure:${index}`, local_status }),
  );
  const [onRetrySend, onDiscardSend] = [jest.fn(), jest.fn()];
  render(bubble(album[0]!, { isOwn: true, albumSiblings: album, onRetrySend, onDiscardSend }), { wrapper });
  await act(async () => {});
  expect(screen.getByText('messageBubble.sendFailed')).toBeTruthy();
  expect(screen.queryByText('👎')).toBeNull();
  fireEvent.press(screen.getByText('messageBubble.retrySend'));
  fireEvent.press(screen.getByText('messageBubble.discardSend'));
  for (const act of [onRetrySend, onDiscardSend]) expect(act.mock.calls).toEqual([[-1], [-3]]);
});

test('each picture of an album is held by itself, once the service has it', async () => {
  const album = [1, 2, -3].map((id) =>
    messageOf({ id, type: 'image', content: `secure:${id}`, ...(id < 0 && { local_status: 'failed' }) }),
  );
  render(bubble(album[0]!, { albumSiblings: album }), { wrapper });
  await act(async () => {});
  for (const picture of screen.getAllByRole('button', { name: /\/3$/ })) fireEvent(picture, 'longPress');
  expect(handlers.onLongPress.mock.calls).toEqual([[album[0]], [album[1]]]);
});

test('an own message, known by its side and colour, also says whose it is', async () => {
  const { rerender } = render(bubble({}, { isOwn: true }), { wrapper });
  expect(screen.getByHintText('photos.you')).toBeTruthy();
  rerender(bubble({ id: 2 }));
  expect(screen.queryByHintText('photos.you')).toBeNull();
});

const odd = { a: {} };
const oddMetadata = {
  quote: { senderName: odd, content: 3 },
  caption: odd,
  width: '9',
  albumId: odd,
  displayName: odd,
  avatarUrl: 7,
  contactUserId: odd,
  transcript: 5,
  icon: odd,
  color: 'red',
  label: 'x',
  latitude: 'north',
  posterUrl: odd,
};

test.each(['text', 'image', 'video', 'voice', 'location', 'file', 'contact', 'signal', 'toString'])(
  'a %s full of odd values is drawn as far as it goes',
  async (type) => {
    const sent = { type, content: 12, reactions: null, comment_count: odd, helpers: [null], read_by: odd, created_at: 'soon' };
    const message = messageFrom({ ...messageOf({}), ...sent, metadata: oddMetadata })!;
    render(bubble(message, { isOwn: true, currentUserId: 1 }), { wrapper });
    await act(async () => {});
    expect(groupAlbums([message, message]).list).toHaveLength(2);
    expect(screen.queryByText('common.unknownError')).toBeNull();
    expect(screen.getByRole('button', { name: '👎' })).toBeTruthy();
  },
);

test('what cannot be drawn says so in its own place, until there is another message in it', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const broken = { content: 12 as unknown as string };
  const { rerender } = render(<>{[bubble(broken), bubble({ id: 2 })]}</>, { wrapper });
  await act(async () => {});
  expect(screen.getByText('common.unknownError')).toBeTruthy();
  expect(screen.getByText('hola')).toBeTruthy();
  rerender(<>{[bubble({ content: 'adios' }), bubble({ id: 2 })]}</>);
  expect(screen.getByText('adios')).toBeTruthy();
});

test('a finger that rests on a message opens that one, also when the row shows another by then', async () => {
  const { rerender } = render(bubble({ id: 21, content: 'mine' }), { wrapper });
  const touch = { pageX: 5, pageY: 5, touches: [], changedTouches: [], timestamp: 0 };
  const finger = { persist() {}, currentTarget: { measure() {} }, nativeEvent: touch };
  fireEvent(screen.getByText('mine'), 'responderGrant', finger);
  rerender(bubble({ id: 22, content: 'next' }));
  await act(() => new Promise((resolve) => setTimeout(resolve, 700)));
  expect(handlers.onLongPress.mock.calls.map(([{ id }]) => id)).toEqual([21]);
});
