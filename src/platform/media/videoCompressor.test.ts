import { compressVideo } from './videoCompressor';

const mockFilm = { bytes: new Uint8Array() };

jest.mock('react-native-compressor', () => ({ Video: { compress: async () => 'file:///small.mp4' } }));
jest.mock('expo-file-system', () => ({
  File: class {
    size = mockFilm.bytes.length;
    delete() {}
    open = () => ({
      offset: 0,
      readBytes(length: number) {
        return mockFilm.bytes.subarray(this.offset, this.offset + length);
      },
      close() {},
    });
  },
}));

/** Two parts, of which the second one writes its length as long films do. */
const film = [0, 0, 0, 24, ...Array<number>(20).fill(7), 0, 0, 0, 1, 7, 7, 7, 7, 0, 0, 0, 0, 0, 0, 0, 40, ...Array<number>(24).fill(7)];

test.each([
  ['whole is sent', film.length, 'file:///small.mp4'],
  ['cut off by a full phone is not', film.length - 10, 'cut off'],
  ['cut off within a length is not', 30, 'cut off'],
])('a compressed film that is %s', async (_, length, expected) => {
  mockFilm.bytes = new Uint8Array(film.slice(0, length));
  const outcome = await compressVideo('file:///long.mp4', () => {}).catch(String);
  expect(outcome).toContain(expected);
});
