import { crc32 } from 'node:zlib';
import { blankPlace } from './placeInPicture';

const PLACE = 0x8825;
const ORIENTATION = 0x0112;

/** A picture's facts: how it was held, and where it was taken, once in degrees. */
function facts(isLittle: boolean): Buffer {
  const bytes = Buffer.alloc(104);
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  const put = (at: number, ...values: number[]) => values.forEach((value, index) => view.setUint16(at + 2 * index, value, isLittle));
  const putLong = (at: number, value: number) => view.setUint32(at, value, isLittle);
  bytes.write(isLittle ? 'II' : 'MM');
  put(2, 42);
  putLong(4, 8);
  put(8, 2);
  put(10, ORIENTATION, 3);
  putLong(14, 1);
  put(18, 6);
  put(22, PLACE, 4);
  putLong(26, 1);
  putLong(30, 38);
  put(38, 2);
  put(40, 1, 2);
  putLong(44, 2);
  bytes.write('N', 48);
  put(52, 2, 5);
  putLong(56, 3);
  putLong(60, 68);
  [48, 1, 51, 1, 24, 1].forEach((value, index) => putLong(68 + 4 * index, value));
  return bytes;
}

const part = (marker: number, content: Buffer) => {
  const head = Buffer.from([0xff, marker, 0, 0]);
  head.writeUInt16BE(content.length + 2, 2);
  return Buffer.concat([head, content]);
};
const words = 'http://ns.adobe.com/xap/1.0/\0<x tiff:Make="K*" exif:GPSLatitude="48,51.4N"><exif:GPSLongitude>2,21E</exif:GPSLongitude></x>';
const scan = Buffer.from([0xff, 0xda, 0, 2, 0x2a, 0x47, 0x50, 0x53, 0x2a, 0xff, 0xd9]);

const jpeg = (isLittle: boolean) =>
  Buffer.concat([
    Buffer.from([0xff, 0xd8]),
    part(0xe1, Buffer.concat([Buffer.from('Exif\0\0'), facts(isLittle)])),
    part(0xe1, Buffer.from(words)),
    scan,
  ]);

test.each([true, false])('a JPEG no longer says where it was taken, and is the same otherwise (least byte first: %s)', (isLittle) => {
  const before = jpeg(isLittle);
  const after = Buffer.from(before);
  expect(blankPlace(after)).toBe(true);

  const start = 12;
  const expected = Buffer.from(before);
  expected.fill(0, start + 38, start + 38 + 2 + 24);
  expected.fill(0, start + 68, start + 92);
  const blank = expected.toString('latin1').replace('48,51.4N', ' '.repeat(8)).replace('2,21E', ' '.repeat(5));
  expect(after.toString('latin1')).toBe(blank);
});

test.each<[string, Buffer]>([
  ['a TIFF begins with its facts', Buffer.alloc(0)],
  ['an AVIF says only how far they are', Buffer.from('....mdat\0\0\0\0', 'latin1')],
])('%s', (_, before) => {
  const picture = Buffer.concat([before, facts(true)]);
  expect(blankPlace(picture)).toBe(true);
  expect(picture.subarray(before.length + 38)).toEqual(Buffer.alloc(66));
});

test('a PNG keeps the right sums, and facts that lead out of the file do no harm', () => {
  const content = Buffer.concat([Buffer.from('eXIf'), facts(false)]);
  const sized = (value: number) => {
    const bytes = Buffer.alloc(4);
    bytes.writeUInt32BE(value);
    return bytes;
  };
  const png = Buffer.concat([Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'), sized(104), content, sized(crc32(content))]);
  expect(blankPlace(png)).toBe(true);
  expect(png.readUInt32BE(png.length - 4)).toBe(crc32(png.subarray(12, -4)));

  const cut = jpeg(true).subarray(0, 46);
  expect(() => blankPlace(cut)).not.toThrow();
});

test.each([
  ['a value', 56, 4],
  ['a directory', 38, 2],
])('%s that claims the whole file leaves the picture as it is', (_, at, length) => {
  const scan = Buffer.alloc(2 ** 20, 1);
  const picture = Buffer.concat([facts(true), Buffer.alloc(2 ** 10), scan]);
  picture.fill(0xff, at, at + length);
  expect(blankPlace(picture)).toBe(true);
  expect(picture.subarray(-scan.length).equals(scan)).toBe(true);
});
