import { fireEvent, render, screen } from '@testing-library/react-native';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import i18n from '@/i18n';
import { AppUpdateBanner, isOutdated } from './AppUpdateBanner';

const mockUpdates = {
  nativeBuild: '6' as string | null,
  state: { isDownloading: false, isReady: false },
  fetchNew: jest.fn(() => Promise.reject(new Error('no network'))),
  restart: jest.fn(async () => {}),
  useState: () => mockUpdates.state,
};
jest.mock('@/platform/phone/updates', () => ({
  get updates() {
    return mockUpdates;
  },
}));

beforeAll(() => i18n.ready);

test.each([
  [null, false],
  ['0', false],
  ['1', true],
  ['3b', true],
  ['beta', false],
  ['5', true],
  ['6', false],
])('build %s is outdated: %s', (build, outdated) => expect(isOutdated(build)).toBe(outdated));

test('the banner tells what matters most, and restarts into the new version', () => {
  render(<AppUpdateBanner />, { wrapper: ThemeProvider });
  expect(screen.toJSON()).toBeNull();
  expect(mockUpdates.fetchNew).toHaveBeenCalledTimes(1);

  mockUpdates.state = { isDownloading: false, isReady: true };
  screen.rerender(<AppUpdateBanner key="ready" />);
  fireEvent.press(screen.getByRole('button', { name: i18n.t('update.restart') }));
  expect(mockUpdates.restart).toHaveBeenCalledTimes(1);

  mockUpdates.state = { isDownloading: true, isReady: true };
  screen.rerender(<AppUpdateBanner key="downloading" />);
  expect(screen.getByText(i18n.t('update.downloading'))).toBeTruthy();

  mockUpdates.nativeBuild = '5';
  screen.rerender(<AppUpdateBanner key="outdated" />);
  expect(screen.getByRole('button', { name: i18n.t('update.install') })).toBeTruthy();
});
