import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { API_BASE_URL } from '@/platform/settings';
import { useSecureMedia } from './useSecureMedia';

const signedIn = ({ children }: { children: ReactNode }) => (
  <AuthContext value={{ token: 'token' } as AuthContextValue}>{children}</AuthContext>
);

test('a link is only ever given for the content it was asked for', async () => {
  const answers: ((path: string) => void)[] = [];
  globalThis.fetch = jest.fn(
    () =>
      new Promise<Response>((resolve) => {
        const expiresAt = new Date(Date.now() + 300_000).toISOString();
        answers.push((url) => resolve({ ok: true, json: async () => ({ url, expiresAt }) } as Response));
      }),
  );
  const { result, rerender } = renderHook(useSecureMedia, { wrapper: signedIn, initialProps: 'secure:1' });
  const areAsked = (count: number) => waitFor(() => expect(answers).toHaveLength(count));
  await areAsked(1);
  rerender('secure:2');
  await areAsked(2);
  await act(async () => answers[0]!('/chat-media/first'));
  expect(result.current).toBeUndefined();
  await act(async () => answers[1]!('/chat-media/second'));
  expect(result.current).toBe(`${API_BASE_URL}/chat-media/second`);
  // Flies past, so nobody asks for its link.
  rerender('secure:3');
  rerender('/uploads/a.jpg');
  expect(result.current).toBe(`${API_BASE_URL}/uploads/a.jpg`);

  // A row that shows the first one again has its link at once.
  const again = renderHook(useSecureMedia, { wrapper: signedIn, initialProps: 'secure:1' });
  expect(again.result.current).toBe(`${API_BASE_URL}/chat-media/first`);
  await act(async () => {});
  expect(fetch).toHaveBeenCalledTimes(2);
});
