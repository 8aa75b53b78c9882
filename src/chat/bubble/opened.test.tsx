import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import type { ChatMessage } from '@/core/api/records/chat';
import { Opened, useOpening } from './opened';

const [one, two] = [{ id: 1 }, { id: 2 }] as [ChatMessage, ChatMessage];
const deleted = (message: ChatMessage) => ({ ...message, deleted_at: '2026-08-12T10:00:00Z' });

function Album() {
  const { open } = useOpening();
  const draw = (shown: ChatMessage[]) => <Text testID="viewer">{shown.map(({ id }) => id).join()}</Text>;
  return <Text onPress={() => open([one, two], draw)}>album</Text>;
}

const chat = (messages: ChatMessage[], visible = messages) => (
  <Opened messages={messages} visible={visible}>
    <Album />
  </Opened>
);

test.each([
  ['nothing has happened', chat([one, two]), '1,2'],
  ['one picture was deleted', chat([deleted(one), two]), '2'],
  ['all were deleted', chat([deleted(one), deleted(two)]), undefined],
  ['the sender was blocked', chat([one, two], []), undefined],
])('where %s, what is open stays as it is when the list lets its messages go', (_, meanwhile, shown) => {
  const { rerender } = render(chat([one, two]));
  fireEvent.press(screen.getByText('album'));
  for (const next of [meanwhile, chat([])]) {
    rerender(next);
    expect(screen.queryByTestId('viewer')?.props.children).toBe(shown);
  }
});
