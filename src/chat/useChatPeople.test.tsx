import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { ApiError } from '@/core/api/ApiError';
import { datingApi } from '@/core/api/datingApi';
import { roomsApi } from '@/core/api/roomsApi';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import type { ChatMessage } from '@/core/api/records/chat';
import { useChatPeople } from './useChatPeople';

const auth = { token: 'token', user: { id: 1 } } as AuthContextValue;
const findReader = () => undefined;
const wrapper = ({ children }: { children: ReactNode }) => <AuthContext value={auth}>{children}</AuthContext>;

test('members that cannot be had at once are asked for again, until the service says no', async () => {
  jest.useFakeTimers();
  jest.spyOn(datingApi, 'compatMap').mockResolvedValue({ compatible: [] });
  const members = [{ id: 7, display_name: 'Noor' }] as Awaited<ReturnType<typeof roomsApi.members>>['members'];
  const ask = jest.spyOn(roomsApi, 'members').mockRejectedValueOnce(new ApiError('offline', 0));
  ask.mockRejectedValueOnce(new ApiError('busy', 503)).mockResolvedValueOnce({ members });
  const { result, rerender } = renderHook(({ room }: { room: number }) => useChatPeople('flight', room, { messages: [], findReader }), {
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

test('in a room of thousands newcomers are read together, and matches are asked for once and in portions', async () => {
  jest.useFakeTimers();
  const people = Array.from({ length: 1200 }, (_, index) => ({ id: index + 1, display_name: `${index}` }));
  const ask = jest.spyOn(roomsApi, 'members').mockReset();
  ask.mockImplementation(async () => ({ members: [...people] as Awaited<ReturnType<typeof roomsApi.members>>['members'] }));
  jest.mocked(datingApi.compatMap).mockRestore();
  const portions: number[][] = [];
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    const ids = (address as string).split('userIds=')[1]!.split(',').map(Number);
    portions.push(ids);
    return new Response(JSON.stringify({ compatible: [{ userId: ids[0], matchPercent: 80 }] }));
  });
  // The latest of the newcomers has been seen reading.
  const earlier = { sender_id: 2, read_by: [{ user_id: 2003, display_name: 'reader', avatar_url: null }] };
  const messages = (from: number) => [earlier, { sender_id: from }] as ChatMessage[];
  const { result, rerender } = renderHook(({ from }: { from: number }) => useChatPeople('flight', 1, { messages: messages(from), findReader }), {
    wrapper,
    initialProps: { from: 2 },
  });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(portions.map(({ length }) => length)).toEqual([500, 500, 199]);

  for (const id of [2001, 2002, 2003]) {
    people.push({ id, display_name: 'new' });
    await act(async () => rerender({ from: id }));
    await act(() => jest.advanceTimersByTimeAsync(1000));
  }
  await act(async () => rerender({ from: 2 }));
  expect(ask).toHaveBeenCalledTimes(1);
  expect(result.current.members.get(2003)?.display_name).toBe('reader');
  await act(() => jest.advanceTimersByTimeAsync(300_000));
  expect(ask).toHaveBeenCalledTimes(2);
  expect(result.current.members.get(2001)?.display_name).toBe('new');
  expect(portions.slice(3)).toEqual([[2003], [2001, 2002]]);
  expect([...result.current.compatible.keys()]).toEqual([2, 502, 1002, 2003, 2001]);
});

test('a newcomer is looked for though others have written after them, and whoever left long ago is not', async () => {
  jest.useFakeTimers();
  jest.spyOn(datingApi, 'compatMap').mockResolvedValue({ compatible: [] });
  const people = [{ id: 2, preferred_language: 'fr' }] as Awaited<ReturnType<typeof roomsApi.members>>['members'];
  const ask = jest.spyOn(roomsApi, 'members').mockReset();
  ask.mockImplementation(async () => ({ members: [...people] }));
  const from = (sender_id: number, ago = 0) => ({ sender_id, created_at: new Date(Date.now() - ago).toISOString() }) as ChatMessage;
  const before = [from(9, 3_600_000), from(2)];
  const { result, rerender } = renderHook((messages: ChatMessage[]) => useChatPeople('flight', 1, { messages, findReader }), {
    wrapper,
    initialProps: before,
  });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await act(() => jest.advanceTimersByTimeAsync(600_000));
  expect(ask).toHaveBeenCalledTimes(1);

  people.push({ ...people[0]!, id: 2755, preferred_language: 'es' });
  rerender([...before, from(2755, 300_000), from(2)]);
  await act(() => jest.advanceTimersByTimeAsync(600_000));
  expect(result.current.members.get(2755)?.preferred_language).toBe('es');
  expect(ask).toHaveBeenCalledTimes(2);
});
