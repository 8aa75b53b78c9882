import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { messagesApi } from '@/core/api/messagesApi';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import * as dialog from '@/core/ui/over/dialog';
import { ForwardMessageScreen } from './ForwardMessageScreen';

jest.mock('@react-navigation/native', () => ({ ...jest.requireActual('@react-navigation/native'), useIsFocused: () => true }));

const targets = {
  rooms: [
    { room_id: 4, flight_number: 'LY386', context_type: 'flight' },
    { room_id: 2, flight_number: 'Marivel', context_type: 'cruise' },
    { room_id: 9, flight_number: '@nadia', context_type: 'personal' },
  ],
  dms: [
    { room_id: 2, other_user_id: 5, other_display_name: 'Maria', other_avatar_url: null },
    { room_id: 3, other_user_id: 8, other_display_name: null, other_avatar_url: null },
  ],
};

test('sends to all that is chosen, hidden by the filter or not, and stays when nothing arrived', async () => {
  jest.spyOn(messagesApi, 'forwardTargets').mockResolvedValue(targets);
  jest.spyOn(messagesApi, 'history').mockResolvedValue({ messages: [] });
  const forward = jest.spyOn(messagesApi, 'forward').mockResolvedValueOnce({ forwarded: 0 }).mockResolvedValue({ forwarded: 3 });
  const shown = jest.spyOn(dialog, 'showDialog').mockResolvedValue(0);
  const navigation = { goBack: jest.fn(), isFocused: () => true };
  const props = { navigation, route: { params: { messageId: 77 } } } as unknown as ScreenProps<'ForwardMessage'>;
  render(
    <AuthContext value={{ token: 'token' } as AuthContextValue}>
      <ThemeProvider>
        <ForwardMessageScreen {...props} />
      </ThemeProvider>
    </AuthContext>,
  );
  await act(async () => {});
  const names = () => screen.getAllByRole('switch').map((row) => row.props.accessibilityLabel);
  expect(names()).toEqual(['LY386', 'Marivel', 'forwardMessage.myFollowMe', 'Maria', '#8']);

  for (const name of ['Marivel', 'LY386', 'Maria']) fireEvent.press(screen.getByRole('switch', { name }));
  fireEvent.changeText(screen.getByLabelText('forwardMessage.searchPlaceholder'), ' FOLLOW ');
  expect(names()).toEqual(['forwardMessage.myFollowMe']);
  expect(screen.queryByText('forwardMessage.dmsSection')).toBeNull();

  const send = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'forwardMessage.sendCount' })));
  await send();
  expect(forward).toHaveBeenCalledWith('token', 77, { roomIds: [2, 4], dmRoomIds: [2] });
  expect(shown).toHaveBeenLastCalledWith({ title: 'common.error', message: 'forwardMessage.errorSend' });
  expect(navigation.goBack).not.toHaveBeenCalled();
  await send();
  expect(shown).toHaveBeenLastCalledWith({ title: 'forwardMessage.sentTitle', message: 'forwardMessage.sentBody' });
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});
