import { nextToSend, type ComposerContent } from './nextToSend';

const photo = { uri: 'file:///a.jpg', name: 'a.jpg', mimeType: 'image/jpeg' };
const video = { url: '/uploads/a.mp4', posterUrl: null, durationSec: 3, width: 1, height: 1 };

test.each<[Partial<ComposerContent>, ReturnType<typeof nextToSend>]>([
  [{ text: '  \n ' }, null],
  [{ text: ' a ' }, 'text'],
  [{ pendingAlbum: [] }, null],
  [{ text: 'a', pendingImage: photo, pendingAlbum: [photo], pendingVideo: video }, 'image'],
  [{ text: 'a', pendingAlbum: [photo], pendingVideo: video }, 'album'],
  [{ text: 'a', pendingVideo: video }, 'video'],
  [{ pendingImage: photo, isSending: true }, null],
  [{ text: 'a', pendingImage: photo, isSending: true }, 'text'],
])('%j sends %s', (content, expected) => {
  expect(nextToSend({ text: '', isSending: false, ...content })).toBe(expected);
});
