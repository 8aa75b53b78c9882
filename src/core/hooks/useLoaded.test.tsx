import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { renewWhatIsInView, useLoaded } from './useLoaded';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));

test('a company page whose session has ended opens another one for each question and each retry', async () => {
  const auth = { user: { id: 7 }, token: 'user', businessAdminToken: 'first' } as AuthContextValue;
  const wrapper = ({ children }: { children: ReactNode }) => <AuthContext value={{ ...auth }}>{children}</AuthContext>;
  const load = jest.fn(async (token: string) => `with ${token}`);
  const { result, rerender } = renderHook(({ filter }: { filter: string }) => useLoaded(['invoices', filter], load, { as: 'business' }), {
    wrapper,
    initialProps: { filter: 'all' },
  });
  await act(async () => {});
  expect(result.current.data).toBe('with first');

  Object.assign(auth, { businessAdminToken: null, replaceBusinessToken: async () => null });
  await act(async () => rerender({ filter: 'paid' }));
  expect(result.current).toMatchObject({ data: undefined, failure: expect.any(Error), isLoading: false });

  auth.replaceBusinessToken = async () => 'second';
  rerender({ filter: 'paid' });
  await act(() => result.current.reload());
  expect(result.current).toMatchObject({ data: 'with second', failure: null });

  await act(async () => rerender({ filter: 'late' }));
  expect(result.current.data).toBe('with second');
});

test.each([
  ['a list', {}, 2],
  ['what is read once', { onFocus: false }, 1],
  ['what its screen asks for itself', { onCall: true, afterBreaks: true }, 1],
  ['a list that is left as it is when the user returns', { onFocus: false, afterBreaks: true }, 2],
])('%s after a break of the line', async (_, options, reads) => {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <AuthContext value={{ user: { id: 7 }, token: 'user' } as AuthContextValue}>{children}</AuthContext>
  );
  const load = jest.fn(async () => 'answer');
  renderHook(() => useLoaded(['rows'], load, options), { wrapper });
  await act(async () => {});
  await act(async () => renewWhatIsInView());
  expect(load).toHaveBeenCalledTimes(reads);
});

test('a screen that stays open shares its answer, however many others were asked for since', async () => {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <AuthContext value={{ user: { id: 7 }, token: 'user' } as AuthContextValue}>{children}</AuthContext>
  );
  const open = (question: string) =>
    renderHook(() => useLoaded([question], async () => 'read', { staysHeld: true, onFocus: false }), { wrapper });
  const home = open('home');
  await act(async () => {});
  for (let room = 0; room < 250; room += 1) open(`room ${room}`).unmount();
  const settings = open('home');
  act(() => settings.result.current.change(() => 'changed'));
  expect(home.result.current.data).toBe('changed');
});
