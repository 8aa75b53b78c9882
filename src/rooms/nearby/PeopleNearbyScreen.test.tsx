import { act, render, screen } from '@testing-library/react-native';
import { AuthContext, type AuthContextValue } from '@/core/auth/useAuth';
import { renewWhatIsInView } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import { position } from '@/platform/phone/position';
import { discoveryApi } from './discoveryApi';
import { PeopleNearbyScreen } from './PeopleNearbyScreen';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => true,
}));

test('the question for the position is a return to the app, and asks for nothing once more', async () => {
  jest.spyOn(discoveryApi, 'getEnabled').mockResolvedValue({ enabled: true });
  const askPermission = jest.spyOn(position, 'askPermission').mockResolvedValue(false);
  render(
    <AuthContext value={{ user: { id: 1 }, token: 'token' } as AuthContextValue}>
      <PeopleNearbyScreen {...({} as ScreenProps<'PeopleNearby'>)} />
    </AuthContext>,
    { wrapper: ThemeProvider },
  );
  await act(async () => {});
  await act(async () => renewWhatIsInView());
  expect(askPermission).toHaveBeenCalledTimes(1);
  expect(screen.getByRole('alert')).toBeTruthy();
});
