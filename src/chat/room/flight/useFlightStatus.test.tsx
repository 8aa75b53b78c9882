import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import type { RoomFlightStatus } from '@/core/api/records/rooms';
import { roomsApi } from '@/core/api/roomsApi';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { useFlightStatus } from './useFlightStatus';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));
jest.mock('@/core/hooks/useAppInForeground', () => ({ useAppInForeground: () => true }));

const auth = { token: 'token', user: { id: 1 } } as AuthContextValue;
const wrapper = ({ children }: { children: ReactNode }) => <AuthContext value={auth}>{children}</AuthContext>;

test('a status that cannot be had is unavailable until it comes', async () => {
  jest.useFakeTimers();
  const status = { status: 'boarding' } as RoomFlightStatus;
  jest.spyOn(roomsApi, 'status').mockRejectedValueOnce(new Error('No line')).mockResolvedValue({ status });
  const { result } = renderHook(() => useFlightStatus(1, true, true), { wrapper });
  expect(result.current).toBeUndefined();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(result.current).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  expect(result.current).toBe(status);
});
