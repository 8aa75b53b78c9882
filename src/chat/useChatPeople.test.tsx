import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { ApiError } from '@/core/api/ApiError';
import { datingApi } from '@/core/api/datingApi';
import { roomsApi } from '@/core/api/roomsApi';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { useChatPeople } from './useChatPeople';

const auth = { token: 'token', user: { id: 1 } } as AuthContextValue;
const wrapper = ({ children }: { children: ReactNode }) => <AuthContext value={auth}>{children}</AuthContext>;

test('members that cannot be had at once are asked for again, until the service says no', async () => {
  jest.useFakeTimers();
  jest.spyOn(datingApi, 'compatMap').mockResolvedValue({ compatible: [] });
  const members = [{ id: 7, display_name: 'Noor' }] as Awaited<ReturnType<typeof roomsApi.members>>['members'];
  const ask = jest.spyOn(roomsApi, 'members').mockRejectedValueOnce(new ApiError('offline', 0));
  ask.mockRejectedValueOnce(new ApiError('busy', 503)).mockResolvedValueOnce({ members });
  const { result, rerender } = renderHook(({ room }: { room: number }) => useChatPeople('flight', room), {
    wrapper,
    initialProps: { room: 1 },
  });
  await act(() => jest.advanceTimersByTimeAsync(4000 + 8000));
  expect(result.current.members.get(7)?.display_name).toBe('Noor');

  ask.mockClear().mockRejectedValue(new ApiError('not yours', 403));
  rerender({ room: 2 });
  await act(() => jest.advanceTimersByTimeAsync(200_000));
  expect(ask).toHaveBeenCalledTimes(1);
});
