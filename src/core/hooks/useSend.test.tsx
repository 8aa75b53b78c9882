import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { ApiError } from '@/core/api/ApiError';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { getSnapshot, pressDialogButton } from '@/core/ui/over/dialog';
import { useKept } from './useKept';
import { useSend } from './useSend';
import { useUnseen } from './useUnseen';

const mockRenewed = jest.fn();
jest.mock('./useLoaded', () => ({ renewWhatIsInView: () => mockRenewed() }));

const mockAccount = { id: 1 };
const mockListeners = new Set<() => void>();
jest.mock('@/core/auth/accountSession', () => ({
  accountSession: {
    getSnapshot: () => ({ user: mockAccount }),
    subscribe(listener: () => void) {
      mockListeners.add(listener);
      return () => mockListeners.delete(listener);
    },
  },
}));
function switchTo(id: number): void {
  mockAccount.id = id;
  for (const tell of mockListeners) tell();
}
beforeEach(() => switchTo(1));

const wrapper = ({ children }: { children: ReactNode }) => (
  <AuthContext value={{ user: mockAccount, token: `token of ${mockAccount.id}` } as AuthContextValue}>{children}</AuthContext>
);

/** A service that answers when the test wants it. */
function slowService() {
  const asked: { token: string; answer: (text: string) => void; refuse: (failure: Error) => void }[] = [];
  const write = (token: string) =>
    new Promise<string>((answer, refuse) => void asked.push({ token, answer, refuse }));
  return { asked, write };
}

function shownDialog(): string | undefined {
  const { open, dialog } = getSnapshot();
  if (!open || !dialog) return undefined;
  pressDialogButton(dialog.id, 0);
  return dialog.message;
}

test('one press sends once, and what the service took reaches the screen before the next one', async () => {
  const { asked, write } = slowService();
  const done = jest.fn();
  const { result } = renderHook(() => useSend('Pas envoyé'), { wrapper });
  act(() => {
    result.current.send(write, done);
    result.current.send(write, done);
  });
  expect([asked.map(({ token }) => token), result.current.busy]).toEqual([['token of 1'], true]);
  await act(async () => asked[0]!.answer('stored'));
  expect([done.mock.calls, result.current.busy]).toEqual([[['stored']], false]);
});

test('a press that comes just as a slow answer has put the next thing under the finger sends nothing', async () => {
  jest.useFakeTimers();
  const { asked, write } = slowService();
  const { result } = renderHook(() => ({ ...useSend('Pas envoyé'), ...useUnseen() }), { wrapper });
  act(() => result.current.send(write, result.current.untilSeen));
  await act(async () => asked[0]!.answer('stored'));
  act(() => result.current.send(write));
  expect(asked).toHaveLength(1);
  await act(() => jest.advanceTimersByTimeAsync(500));
  act(() => result.current.send(write));
  expect(asked).toHaveLength(2);
  jest.useRealTimers();
});

test.each([
  ['stays', true, 0],
  ['has left', false, 1],
])('what was stored shows on the page in view when the user %s', async (_, isFocused, reads) => {
  const { asked, write } = slowService();
  const inScreen = ({ children }: { children: ReactNode }) => (
    <NavigationContext value={{ isFocused: () => isFocused } as never}>{wrapper({ children })}</NavigationContext>
  );
  const { result } = renderHook(() => useSend('Pas envoyé'), { wrapper: inScreen });
  mockRenewed.mockClear();
  act(() => result.current.send(write));
  await act(async () => asked[0]!.answer('stored'));
  expect(mockRenewed).toHaveBeenCalledTimes(reads);
});

test('a failure is told in the words that fit it, in a dialog or in the page', async () => {
  const refused = () => Promise.reject(new ApiError('', 409, false, null, { error: 'Déjà pris' }));
  const done = jest.fn();
  const { result } = renderHook(() => ({ dialog: useSend('Pas envoyé'), page: useSend('Pas envoyé', { inPage: true }) }), {
    wrapper,
  });
  await act(async () => result.current.dialog.send(refused, done));
  expect(shownDialog()).toBe('Déjà pris');
  await act(async () => result.current.dialog.send(() => Promise.reject(new Error('x is undefined')), done));
  expect(shownDialog()).toBe('Pas envoyé');
  await act(async () => result.current.dialog.send(refused, done, { words: () => 'Toujours ainsi' }));
  expect(shownDialog()).toBe('Toujours ainsi');
  await act(async () => result.current.page.send(refused, done));
  expect([result.current.page.error, shownDialog(), done.mock.calls]).toEqual(['Déjà pris', undefined, []]);
  await act(async () => result.current.page.send(async () => {}));
  expect(result.current.page.error).toBeNull();
});

test('what was chosen before the account changed is not taken over by the next one', async () => {
  const done = jest.fn();
  const { result, rerender } = renderHook(() => useSend('Pas envoyé'), { wrapper });
  const { send } = result.current;
  switchTo(2);
  rerender({});
  await act(async () => send(async () => 'picture', done));
  expect(done).not.toHaveBeenCalled();
});

test('another account can send at once, and hears nothing of what the first one had sent', async () => {
  const { asked, write } = slowService();
  const done = jest.fn();
  const { result, rerender } = renderHook(() => useSend('Pas envoyé'), { wrapper });
  act(() => result.current.send(write, done));
  switchTo(2);
  rerender({});
  expect(result.current.busy).toBe(false);
  act(() => result.current.send(write, done));
  await act(async () => asked[0]!.refuse(new Error('late')));
  expect([shownDialog(), result.current.busy]).toEqual([undefined, true]);
  await act(async () => asked[1]!.answer('of the second'));
  expect([asked[1]!.token, done.mock.calls]).toEqual(['token of 2', [['of the second']]]);
  await act(async () => switchTo(1));
  expect(shownDialog()).toBe('Pas envoyé');
});

test('who comes back to an account finds what it has sent meanwhile done, and the field empty', async () => {
  const { asked, write } = slowService();
  const { result, rerender } = renderHook(
    () => {
      const [note, setNote] = useKept('note', '');
      return { note, setNote, ...useSend('Pas envoyé') };
    },
    { wrapper },
  );
  act(() => result.current.setNote('Bonjour'));
  const { setNote, send } = result.current;
  act(() => send(write, () => setNote('')));
  switchTo(2);
  rerender({});
  await act(async () => asked[0]!.answer('stored'));
  act(() => switchTo(1));
  rerender({});
  await act(async () => {});
  expect([result.current.note, result.current.busy]).toEqual(['', false]);
});
