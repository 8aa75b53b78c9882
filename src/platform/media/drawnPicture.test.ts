import { drawnPicture } from './drawnPicture';

test.each([
  ['IMG_1.HEIC', 'a.jpeg', 'IMG_1.jpg', 'image/jpeg'],
  ['Été à Nice.webp', 'a.webp', 'Été à Nice.jpg', 'image/jpeg'],
  ['dance.gif', 'a.gif', 'dance.jpg', 'image/jpeg'],
  ['cropped.gif', 'a.png', 'cropped.png', 'image/png'],
  ['photo.JPEG', 'a.jpeg', 'photo.jpeg', 'image/jpeg'],
  ['Screenshot 12.30.png', 'a.png', 'Screenshot 12.30.png', 'image/png'],
  ['1000021543', 'a.jpeg', '1000021543.jpg', 'image/jpeg'],
  [undefined, 'a.jpeg', null, 'image/jpeg'],
])('the picture %s that the phone has drawn anew as %s is sent as %s', (original, copy, name, mimeType) => {
  const uri = `file:///cache/ImagePicker/${copy}`;
  expect(drawnPicture(uri, original)).toEqual({ uri, name, mimeType });
});
