import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import { ChatInput } from './ChatInput';
import type { ChatInputProps } from './chatInputProps';
import type { AttachmentOutcome } from '../engine/chatRoomState';

const mockAskPermission = jest.fn();
jest.mock('@/platform/media/recorder', () => ({
  recorder: { askPermission: () => mockAskPermission() as unknown, start: async () => ({ stop: async () => null }) },
}));
const mockShowError = jest.fn();
jest.mock('@/core/ui/over/showError', () => ({ showError: (message: string) => void mockShowError(message) }));
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

const auth = { token: 'token', user: { id: 1, preferred_language: 'fr' } } as AuthContextValue;
const wrapper = ({ children }: { children: ReactNode }) => (
  <AuthContext value={auth}>
    <ThemeProvider>{children}</ThemeProvider>
  </AuthContext>
);

const handlers = {
  onSendText: jest.fn(),
  onPickImage: jest.fn(),
  onPickLocation: jest.fn(),
  onPickFile: jest.fn(),
  onCancelReply: jest.fn(),
  onRestoreReply: jest.fn(),
};
const composer = (props: Partial<ChatInputProps> = {}) => <ChatInput {...handlers} {...props} />;
async function show(props?: Partial<ChatInputProps>) {
  const { rerender } = render(composer(props), { wrapper });
  await act(async () => {});
  return rerender;
}
const field = () => screen.getByLabelText(/placeholder$/i);
const send = () => fireEvent.press(screen.getByRole('button', { name: 'chatInput.receiptSend' }));
const quote = { senderName: 'Léo', content: 'Où ?', type: 'text' };
const photo = { uri: 'file:///a.jpg', name: 'a.jpg', mimeType: 'image/jpeg' };

beforeEach(() => jest.clearAllMocks());

test.each<[string, AttachmentOutcome, string, string, boolean]>([
  ['refused', 'kept', '', 'Ma légende ', true],
  ['refused while the user wrote on', 'kept', 'Autre chose', 'Ma légende \nAutre chose', true],
  ['sent', 'sent', '', '', false],
])('a photo that is %s leaves caption and reply where they belong', async (_, outcome, meanwhile, left, isRestored) => {
  let end!: (outcome: AttachmentOutcome) => void;
  const onSendImage = jest.fn(() => new Promise<AttachmentOutcome>((resolve) => (end = resolve)));
  const props = { pendingImage: photo, onSendImage };
  const rerender = await show({ ...props, replyingTo: quote });
  fireEvent.changeText(field(), 'Ma légende ');
  send();
  expect(onSendImage).toHaveBeenCalledWith('Ma légende', quote);
  expect(handlers.onCancelReply).toHaveBeenCalledTimes(1);
  rerender(composer({ ...props, isSending: true }));
  expect(field().props.value).toBe('');
  fireEvent.changeText(field(), meanwhile);
  await act(async () => end(outcome));
  expect(field().props.value).toBe(left);
  expect(handlers.onRestoreReply.mock.calls).toEqual(isRestored ? [[quote]] : []);
});

test('a video goes alone and leaves the text for the next press', async () => {
  const pendingVideo = { url: '/uploads/a.mp4', posterUrl: null, durationSec: 3, width: 1, height: 1 };
  const onSendVideo = jest.fn();
  const rerender = await show({ pendingVideo, onSendVideo, replyingTo: quote });
  fireEvent.changeText(field(), ' Regarde ');
  send();
  expect(onSendVideo).toHaveBeenCalledWith(quote);
  expect(handlers.onCancelReply).toHaveBeenCalledTimes(1);
  rerender(composer({ onSendVideo }));
  send();
  expect(handlers.onSendText.mock.calls).toEqual([['Regarde', undefined]]);
  expect(field().props.value).toBe('');
});

test('what was said and lost, as on a full phone, is told', async () => {
  jest.useFakeTimers();
  mockAskPermission.mockResolvedValue(true);
  await show({ allowVoice: true });
  fireEvent.press(screen.getByRole('button', { name: 'comments.previewVoice' }));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(mockShowError).not.toHaveBeenCalled();
  send();
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(mockShowError.mock.calls).toEqual([['chatRoom.errorSendVoice']]);
  jest.useRealTimers();
});

test('choosing a signal puts its text in place of what is typed, the same one again too', async () => {
  const rerender = await show({ prefillNonce: 0 });
  fireEvent.changeText(field(), 'tapé');
  rerender(composer({ prefillNonce: 1, prefillText: null }));
  expect(field().props.value).toBe('tapé');
  for (const prefillNonce of [2, 3]) {
    rerender(composer({ prefillNonce, prefillText: 'Un chargeur ' }));
    expect(field().props.value).toBe('Un chargeur ');
    fireEvent.changeText(field(), 'autre');
  }
});
