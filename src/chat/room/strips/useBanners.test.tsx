import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { bannersApi } from '@/core/api/bannersApi';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { useBanners } from './useBanners';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));
jest.mock('@/core/hooks/useAppInForeground', () => ({ useAppInForeground: () => true }));

const auth = { token: 'token', user: { id: 1 } } as AuthContextValue;
const wrapper = ({ children }: { children: ReactNode }) => <AuthContext value={auth}>{children}</AuthContext>;

const banners = [1, 2].map((id) => ({ id, image_url: `/${id}.png`, link_url: null, title: '' }));

test('a banner that only runs past has not been seen', async () => {
  jest.useFakeTimers();
  jest.spyOn(bannersApi, 'active').mockResolvedValue({ banners, carouselIntervalSeconds: 5 });
  const tell = jest.spyOn(bannersApi, 'event').mockResolvedValue(undefined);
  const { unmount } = renderHook(() => useBanners({ flightNumber: 'AF 2', position: 'feed' }), { wrapper });
  await act(() => jest.advanceTimersByTimeAsync(200));
  unmount();
  await jest.advanceTimersByTimeAsync(5000);
  expect(tell).not.toHaveBeenCalled();
});

test('a banner that makes room for the keyboard is counted once, and the first one again after another', async () => {
  jest.useFakeTimers();
  jest.spyOn(bannersApi, 'active').mockResolvedValue({ banners, carouselIntervalSeconds: 5 });
  const tell = jest.spyOn(bannersApi, 'event').mockResolvedValue(undefined);
  const { rerender } = renderHook(
    ({ isHidden }: { isHidden: boolean }) => useBanners({ flightNumber: 'AF 1', position: 'bottom', isHidden }),
    { wrapper, initialProps: { isHidden: false } },
  );
  await act(() => jest.advanceTimersByTimeAsync(1000));
  rerender({ isHidden: true });
  await act(() => jest.advanceTimersByTimeAsync(20_000));
  rerender({ isHidden: false });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(tell.mock.calls.map(([, id]) => id)).toEqual([1]);
  for (let seconds = 0; seconds < 11; seconds += 1) await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(tell.mock.calls.map(([, id]) => id)).toEqual([1, 2, 1]);
});
