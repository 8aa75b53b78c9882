import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { useUnderWay } from './useUnderWay';

const wrapper = ({ children }: { children: ReactNode }) => (
  <AuthContext value={{ user: { id: 1 } } as AuthContextValue}>{children}</AuthContext>
);

test('a file that neither arrives nor fails leaves its place to another one in the end', () => {
  jest.useFakeTimers();
  const open = () => renderHook(() => useUnderWay('logo'), { wrapper });
  const before = open();
  act(() => void before.result.current[1](new Promise(() => {})));
  before.unmount();

  const { result } = open();
  expect(result.current[0]).toBe(true);
  act(() => jest.advanceTimersByTime(300_000));
  expect(result.current[0]).toBe(false);
  jest.useRealTimers();
});
