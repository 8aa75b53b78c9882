import { render } from '@testing-library/react-native';

const mockPlayer = { playing: false, play: () => void (mockPlayer.playing = true), addListener: () => ({ remove() {} }) };
jest.mock('expo-video', () => ({ useVideoPlayer: () => mockPlayer, VideoView: 'VideoView' }));

let mockReturn = () => {};
jest.mock('../phone/appState', () => ({
  appForeground: { isInForeground: () => true, onChange: (listener: () => void) => (mockReturn = listener) },
}));

const { VideoSurface } = jest.requireActual<typeof import('./videoSurface')>('./videoSurface');

test.each([
  ['without buttons goes on', false],
  ['with buttons, which its user may have paused, waits', true],
])('after a return to the app a film %s', (_, controls) => {
  mockReturn = () => {};
  render(<VideoSurface uri="film.mp4" muted controls={controls} fit="cover" />);
  mockPlayer.playing = false;
  mockReturn();
  expect(mockPlayer.playing).toBe(!controls);
});
