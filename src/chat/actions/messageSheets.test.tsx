import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import type { ChatMessage } from '@/core/api/records/chat';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import { MessageActionsSheet, type MessageActionsSheetProps } from './MessageActionsSheet';
import { ResolveSignalSheet } from './ResolveSignalSheet';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

async function show(sheetToShow: ReactElement) {
  const { rerender } = render(sheetToShow, { wrapper: ThemeProvider });
  await act(async () => {});
  return rerender;
}
const press = (text: string) => fireEvent.press(screen.getByText(text));

const calls: string[] = [];
const note = (name: string) => (value?: unknown) => void calls.push([name, value].filter(Boolean).join(' '));
const sheet = (props: Partial<MessageActionsSheetProps> = {}) => (
  <MessageActionsSheet
    visible
    isOwnMessage={false}
    onClose={note('close')}
    onReport={note('report')}
    onDelete={note('delete')}
    {...props}
  />
);
const everything = {
  onReply: note('reply'),
  onReplyPrivate: note('reply privately'),
  onDownload: note('download'),
  onShareLink: note('share'),
  onForward: note('forward'),
};

beforeEach(() => void calls.splice(0));

test.each<[string, Partial<MessageActionsSheetProps>, string[]]>([
  [
    'own message',
    { isOwnMessage: true, ...everything },
    ['reply', 'download', 'shareLink', 'forward', 'deleteMessage'],
  ],
  [
    "another's",
    everything,
    ['reply', 'replyPrivate', 'download', 'shareLink', 'forward', 'reportMessage'],
  ],
  ["another's without extras", {}, ['reportMessage']],
])('the actions of an %s', async (_, props, expected) => {
  await show(sheet(props));
  const rows = screen.getAllByText(/messageActions\./).map((row) => String(row.props.children).split('.')[1]);
  expect(rows).toEqual(expected);
});

test('the message is still there for the action, and a sheet left at the reasons opens with the actions', async () => {
  const rerender = await show(sheet(everything));
  press('↪️ messageActions.forward');
  expect(calls).toEqual(['forward', 'close']);
  press('messageActions.reportMessage');
  press('common.cancel');
  rerender(sheet({ visible: false }));
  rerender(sheet());
  press('messageActions.reportMessage');
  press('report.spam');
  expect(calls.slice(2)).toEqual(['close', 'report report.spam', 'close']);
});

test('a signal is resolved with the helpers still chosen, and the next one starts with none', async () => {
  const onConfirm = jest.fn();
  const helpers = [3, 7, 9].map((user_id) => ({ user_id, display_name: null }));
  const message = { id: 1, type: 'signal', helpers } as ChatMessage;
  await show(<ResolveSignalSheet message={message} onClose={() => {}} onConfirm={onConfirm} />);
  for (const id of [7, 9, 3, 7]) press(`Passager #${id}`);
  press('resolveSignal.confirm');
  press('resolveSignal.confirm');
  expect(onConfirm.mock.calls).toEqual([[[9, 3]], [[]]]);
});
