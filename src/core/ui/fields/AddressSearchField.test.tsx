import { useState } from 'react';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { PlaceSuggestion } from '@/core/api/records/rooms';
import * as places from '@/core/api/geocode';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import { AddressSearchField } from './AddressSearchField';

const place = (name: string) => ({ name, lat: 1, lon: 2 });

test('one question for each pause in typing, and only the last answer counts', async () => {
  jest.useFakeTimers();
  const answers: Record<string, (names: string[]) => void> = {};
  const geocode = jest.spyOn(places, 'geocode').mockImplementation(
    (_, query) => new Promise((answer) => (answers[query] = (names) => answer({ places: names.map(place) }))),
  );
  const onSelect = jest.fn();
  const onWithdraw = jest.fn();
  function Form() {
    const [chosen, setChosen] = useState<PlaceSuggestion | null>(null);
    return (
      <AddressSearchField
        placeholder="Lieu"
        initialValue={chosen?.name}
        onSelect={(one) => {
          onSelect(one);
          setChosen(one);
        }}
        onWithdraw={() => {
          onWithdraw();
          setChosen(null);
        }}
      />
    );
  }
  render(
    <AuthContext value={{ token: 'token' } as AuthContextValue}>
      <Form />
    </AuthContext>,
    { wrapper: ThemeProvider },
  );
  const type = async (text: string, pause = 350) => {
    fireEvent.changeText(screen.getByPlaceholderText('Lieu'), text);
    await act(() => jest.advanceTimersByTimeAsync(pause));
  };

  await type(' pa ');
  await type('par', 300);
  await type(' pari ');
  await type('paris');
  expect(geocode.mock.calls.map(([, query]) => query)).toEqual(['pari', 'paris']);

  await act(async () => answers.paris!(['Paris, France']));
  await act(async () => answers.pari!(['Parikia']));
  expect(screen.queryByText('Parikia')).toBeNull();
  fireEvent.press(screen.getByText('Paris, France'));
  expect(onSelect).toHaveBeenCalledWith(place('Paris, France'));
  expect(screen.getByDisplayValue('Paris, France')).toBeTruthy();
  expect(onWithdraw).not.toHaveBeenCalled();
  await type('Paris, F');
  expect(onWithdraw).toHaveBeenCalledTimes(1);
  expect(screen.getByDisplayValue('Paris, F')).toBeTruthy();

  await act(async () => answers['Paris, F']!(['Paris, France']));
  await type('Paris, T');
  const pressed = screen.getByText('Paris, France');
  const touch = { persist() {}, currentTarget: { measure() {} }, nativeEvent: { touches: [], changedTouches: [] } };
  fireEvent(pressed, 'responderGrant', touch);
  await act(async () => answers['Paris, T']!(['Paris, Texas']));
  fireEvent(pressed, 'responderRelease', touch);
  expect(onSelect).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
