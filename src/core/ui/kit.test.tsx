import type { ReactElement } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { setFontSizePreference } from '@/core/preferences/devicePreferences';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from './Button';
import { Card } from './Card';
import { SwitchRow } from './fields/SwitchRow';
import { ErrorLine } from './ErrorLine';
import { LabelledField } from './fields/LabelledField';
import { LoadFailure } from './LoadFailure';
import { showDialog } from './over/dialog';
import { DialogHost } from './over/DialogHost';
import { DateField } from './fields/DateField';
import { NumberField } from './fields/NumberField';
import { SwipeableRow } from './SwipeableRow';
import { Text } from './Text';
import { UnreadBadge } from './UnreadBadge';

/** Draws with the theme and lets the stored preferences arrive. */
async function draw(element: ReactElement) {
  const drawn = render(element, { wrapper: ThemeProvider });
  await act(async () => {});
  return drawn;
}

const sizeOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style).fontSize;

test('texts follow the stored font size, and what the user chooses meanwhile wins', async () => {
  await setFontSizePreference('large');
  let theme!: ReturnType<typeof useTheme>;
  function Page() {
    theme = useTheme();
    return (
      <>
        <Text>body</Text>
        <Text style={[{ color: 'red' }, { fontSize: 12 }]}>small print</Text>
      </>
    );
  }
  render(<Page />, { wrapper: ThemeProvider });
  expect(sizeOf('body')).toBe(16);
  await act(async () => {});
  expect([sizeOf('body'), sizeOf('small print')]).toEqual([18, 14]);

  screen.unmount();
  render(<Page />, { wrapper: ThemeProvider });
  await act(async () => theme.setFontSize('small'));
  expect([sizeOf('body'), sizeOf('small print')]).toEqual([14, 11]);
});

test('a badge shows what is unread, up to 99', async () => {
  const { rerender, toJSON } = await draw(<UnreadBadge count={0} />);
  expect(toJSON()).toBeNull();
  for (const [count, text] of [[99, '🐾 99'], [100, '🐾 99+']] as const) {
    rerender(<UnreadBadge count={count} />);
    expect(screen.getByText(text)).toBeTruthy();
  }
});

test.each([
  ['turn it', false, [[true]]],
  ['only put an open keyboard away', true, []],
])('the words beside a switch %s', async (_, isTyping, changes) => {
  jest.spyOn(Keyboard, 'isVisible').mockReturnValue(isTyping);
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  const onChange = jest.fn();
  await draw(<SwitchRow title="Visible" value={false} onChange={onChange} />);
  fireEvent.press(screen.getByText('Visible'));
  expect(onChange.mock.calls).toEqual(changes);
  expect(dismiss).toHaveBeenCalledTimes(isTyping ? 1 : 0);
});

test('a busy button keeps its name and takes no press', async () => {
  const onPress = jest.fn();
  await draw(<Button label="Envoyer" loading onPress={onPress} />);
  fireEvent.press(screen.getByRole('button', { name: 'Envoyer', busy: true, disabled: true }));
  expect(onPress).not.toHaveBeenCalled();
});

test('days and numbers can be typed in Arabic digits', async () => {
  const typed = jest.fn();
  await draw(
    <>
      <DateField label="Day" value="" onChange={typed} />
      <NumberField label="Weight" value="" onChange={typed} />
    </>,
  );
  fireEvent.changeText(screen.getByLabelText('Day'), '٢٧١٢٢٠٣٠');
  fireEvent.changeText(screen.getByLabelText('Weight'), '۷۲٫۵');
  expect(typed.mock.calls).toEqual([['27/12/2030'], ['72,5']]);
});

test('what goes wrong is read out on a phone, which knows no alert', async () => {
  await draw(
    <>
      <ErrorLine error="Mot de passe faux" />
      <LabelledField label="Date" error="Date inconnue" />
      <LoadFailure message="Pas de réseau" onRetry={() => {}} />
    </>,
  );
  for (const text of ['Mot de passe faux', 'Date inconnue', 'Pas de réseau']) {
    expect(screen.getByText(text).props.accessibilityLiveRegion).toBe('assertive');
  }
});

test('a dialog asked for before the host stands is drawn, with all its buttons', async () => {
  const answer = showDialog({ title: 'Choisis', buttons: ['un', 'deux', 'trois', 'quatre'].map((label) => ({ label })) });
  await draw(<DialogHost />);
  expect(screen.getByText('Choisis')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'quatre' }));
  expect(await answer).toBe(3);
  expect(screen.queryByText('Choisis')).toBeNull();
});

test('who can neither swipe nor hold finds the same actions with the row', async () => {
  const [onOpen, onArchive, onMute] = [jest.fn(), jest.fn(), jest.fn()];
  await draw(
    <SwipeableRow startAction={{ icon: '🗄️', label: 'Archiver', color: 'blue', onOpen: onArchive }}>
      <Card onPress={onOpen} held={{ label: 'Couper', run: onMute }}>
        <Text>Vol AF1</Text>
      </Card>
    </SwipeableRow>,
  );
  const row = screen.getByRole('button', { name: 'Vol AF1' });
  for (const { name } of row.props.accessibilityActions) {
    await act(async () => fireEvent(row, 'accessibilityAction', { nativeEvent: { actionName: name } }));
  }
  expect(row.props.accessibilityActions.map(({ label }: { label: string }) => label)).toEqual(['Couper', 'Archiver']);
  expect([onOpen, onArchive, onMute].map((action) => action.mock.calls.length)).toEqual([0, 1, 1]);
});
