import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { Keyboard, type KeyboardMetrics } from 'react-native';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import { showDialog } from '@/core/ui/over/dialog';
import { DialogHost } from '@/core/ui/over/DialogHost';
import { Press } from '@/core/ui/Press';
import { EdgeDrawer } from '../drawer/EdgeDrawer';
import { MembersRail } from './people/MembersRail';

// The toolkit's own scroll area says whether it keeps a press for itself.
jest.unmock('react-native/Libraries/Components/ScrollView/ScrollView');
jest.mock('react-native/Libraries/Components/TextInput/TextInputState', () => ({
  currentlyFocusedInput: () => 'field',
  isTextInput: (box: unknown) => box === 'field',
}));

const nina = { id: 2, display_name: 'Nina', avatar_url: null, unread_count: 0 };
const ignore = () => {};

test.each<[string, () => ReactElement]>([
  ["the room's rail", () => <MembersRail members={[nina]} groups={[]} onPressMember={ignore} onPressGroup={ignore} />],
  [
    "the room's menu",
    () => (
      <EdgeDrawer visible onOpen={ignore} onClose={ignore}>
        <Press label="Nina" onPress={ignore} />
      </EdgeDrawer>
    ),
  ],
  ['a dialog', () => <DialogHost />],
])('with the keyboard open, the first press counts in %s', async (_place, draw) => {
  jest.spyOn(Keyboard, 'metrics').mockReturnValue({ height: 300 } as KeyboardMetrics);
  void showDialog({ title: 'À qui ?', buttons: [{ label: 'Nina' }] });
  render(<NavigationContainer>{draw()}</NavigationContainer>, { wrapper: ThemeProvider });
  await act(async () => {});

  const kept: boolean[] = [];
  for (let box = screen.getByRole('button', { name: 'Nina' }).parent; box; box = box.parent) {
    const { onStartShouldSetResponderCapture: keeps } = box.props;
    if (typeof box.type === 'string' && keeps) kept.push(keeps({ target: {} }));
  }
  expect(kept).toEqual([false]);
});
