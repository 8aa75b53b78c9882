import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { useLoaded } from './useLoaded';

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
