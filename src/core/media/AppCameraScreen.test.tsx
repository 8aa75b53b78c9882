import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { ThemeProvider } from '@/core/theme/ThemeProvider';
import type { CameraModule } from '@/platform/media/camera.types';
import { AppCameraScreen } from './AppCameraScreen';
import { requestCameraPhoto } from './cameraBridge';

let finishPicture: (uri: string | null) => void;
const mockTakePicture = jest.fn(() => new Promise<string | null>((resolve) => (finishPicture = resolve)));

jest.mock('@/platform/media/camera', () => {
  const { useEffect, useImperativeHandle } = jest.requireActual('react');
  const View: CameraModule['View'] = ({ ref, onReady }) => {
    useImperativeHandle(ref, () => ({ takePicture: mockTakePicture }));
    // oxlint-disable-next-line react/exhaustive-deps
    useEffect(onReady, []);
    return null;
  };
  return { cameraModule: { permission: async () => ({ granted: true, canAskAgain: true }), View } };
});

async function openCamera() {
  const photo = jest.fn();
  requestCameraPhoto(photo);
  const leaving: (() => void)[] = [];
  let focused = true;
  const goBack = jest.fn(() => {
    focused = false;
    for (const listener of leaving) listener();
  });
  const navigation = {
    goBack,
    isFocused: () => focused,
    addListener: (_: string, listener: () => void) => {
      leaving.push(listener);
      return () => {};
    },
  };
  const props = { navigation, route: { params: undefined } } as unknown as ScreenProps<'AppCamera'>;
  const { unmount } = render(<AppCameraScreen {...props} />, { wrapper: ThemeProvider });
  await act(async () => {});
  return { photo, goBack, unmount };
}

beforeEach(() => mockTakePicture.mockClear());

test('two quick presses take one picture, which is delivered before going back once', async () => {
  const { photo, goBack, unmount } = await openCamera();
  fireEvent.press(screen.getByRole('button'));
  fireEvent.press(screen.getByRole('button'));
  await act(async () => finishPicture('file:///p.jpg'));
  unmount();
  expect(mockTakePicture).toHaveBeenCalledTimes(1);
  expect(photo.mock.calls).toEqual([[expect.objectContaining({ uri: 'file:///p.jpg', mimeType: 'image/jpeg' })]]);
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('a picture that is ready after the user left goes nowhere', async () => {
  const { photo, goBack } = await openCamera();
  fireEvent.press(screen.getByRole('button'));
  act(() => goBack());
  const nextPick = jest.fn();
  requestCameraPhoto(nextPick);
  await act(async () => finishPicture('file:///late.jpg'));
  expect(photo.mock.calls).toEqual([[null]]);
  expect(nextPick).not.toHaveBeenCalled();
  expect(goBack).toHaveBeenCalledTimes(1);
});
