import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { messagesApi } from '@/core/api/messagesApi';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { createHeldAnswer } from '@/core/hooks/heldAnswer';
import { useMuting } from './useMuting';

jest.mock('@/core/auth/accountSession', () => ({
  accountSession: { getSnapshot: () => ({ user: { id: 1 } }), subscribe: () => () => {} },
}));

const wrapper = ({ children }: { children: ReactNode }) => (
  <AuthContext value={{ user: { id: 1 }, token: 'token' } as AuthContextValue}>{children}</AuthContext>
);

test('the bell turns at once, back after a failure, and ends where the last press left it', async () => {
  const answers: { isMuted: boolean; end: () => void; fail: () => void }[] = [];
  jest.spyOn(messagesApi, 'mute').mockImplementation(
    (_token, _id, _type, isMuted) =>
      new Promise((resolve, reject) => void answers.push({ isMuted, end: () => resolve({}), fail: () => reject(new Error('refused')) })),
  );
  const bell = createHeldAnswer<boolean>();
  await bell.load(async () => false);
  const { result } = renderHook(() => useMuting(bell), { wrapper });
  const press = (muted: boolean) => act(async () => result.current(7, 'flight', muted, () => muted));

  await press(true);
  expect(bell.getState().data).toBe(true);
  await act(async () => answers[0]!.fail());
  expect(bell.getState().data).toBe(false);

  for (const muted of [true, false, true]) await press(muted);
  expect(answers).toHaveLength(2);
  for (const next of [1, 2, 3]) {
    await act(async () => answers[next]!.end());
    expect(bell.getState().data).toBe(true);
  }
  expect(answers.slice(1).map(({ isMuted }) => isMuted)).toEqual([true, false, true]);
});
