import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { vignettesApi } from '@/core/api/vignettesApi';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { useSignalCategories } from './useSignalCategories';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));
jest.mock('@/core/auth/accountSession', () => ({
  accountSession: { getSnapshot: () => ({ user: { id: 1 } }), subscribe: () => () => {} },
}));

test('a category stays as the last press left it, though the first answer is a slow one', async () => {
  const category = { id: 5, icon: '🔌', color: '#27AE60', label: 'Charger', enabled: true };
  jest.spyOn(vignettesApi, 'manage').mockResolvedValue({ catalog: [category], custom: [] });
  const sent: boolean[] = [];
  jest.spyOn(vignettesApi, 'roomToggle').mockImplementation(async (_token, { enabled }) => {
    sent.push(enabled);
    if (!enabled) await new Promise((resolve) => setTimeout(resolve, 20));
    return {};
  });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <AuthContext value={{ user: { id: 1 }, token: 'token' } as AuthContextValue}>{children}</AuthContext>
  );
  const { result } = renderHook(() => useSignalCategories(3), { wrapper });
  await act(async () => {});
  await act(async () => result.current.toggle(5, false));
  await act(async () => result.current.toggle(5, true));
  await act(() => new Promise((resolve) => setTimeout(resolve, 60)));
  expect(result.current.data?.catalog[0]?.enabled).toBe(true);
  expect(sent).toEqual([false, true]);
});
