import { nextToSend, type ComposerContent } from './nextToSend';

const photo = { uri: 'file:///a.jpg', name: 'a.jpg', mimeType: 'image/jpeg' };
const video = { url: '/uploads/a.mp4', posterUrl: null, durationSec: 3, width: 1, height: 1 };

test.each<[Partial<ComposerContent>, ReturnType<typeof nextToSend>]>([
  [{}, null],
  [{ hasText: true }, 'text'],
  [{ pendingAlbum: [] }, null],
  [{ hasText: true, pendingImage: photo, pendingAlbum: [photo], pendingVideo: video }, 'image'],
  [{ hasText: true, pendingAlbum: [photo], pendingVideo: video }, 'album'],
  [{ hasText: true, pendingVideo: video }, 'video'],
  [{ pendingImage: photo, isSending: true }, null],
  [{ hasText: true, pendingImage: photo, isSending: true }, 'text'],
])('%j sends %s', (content, expected) => {
  expect(nextToSend({ hasText: false, isSending: false, ...content })).toBe(expected);
});
