/*
 * Encodes pictures as PNG without an image library. `drawPng` asks a callback for the colour of
 * each pixel, deflates the rows and wraps them in chunks, each closed by a CRC-32. `mix` and `hex`
 * help callbacks to make their colours.
 */
import { deflateSync } from 'node:zlib';

export type Color = readonly [red: number, green: number, blue: number];

const CRC_TABLE = Array.from({ length: 256 }, (_, byte) => {
  let value = byte;
  for (let bit = 0; bit < 8; bit += 1) value = value & 1 ? 0xedb88320 ^ (value >>> 1) : value >>> 1;
  return value;
});

function checksum(content: Buffer): number {
  let value = 0xffffffff;
  for (const byte of content) value = CRC_TABLE[(value ^ byte) & 0xff]! ^ (value >>> 8);
  // `>>> 0` makes the result unsigned; `writeUInt32BE` would throw on a negative number.
  return (value ^ 0xffffffff) >>> 0;
}

function chunk(type: string, data: Buffer): Buffer {
  // The checksum covers type and data but not the length, and the length counts the data alone.
  const content = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const framed = Buffer.alloc(content.length + 8);
  framed.writeUInt32BE(data.length, 0);
  content.copy(framed, 4);
  framed.writeUInt32BE(checksum(content), content.length + 4);
  return framed;
}

/** A PNG whose every pixel is asked for; x and y run from 0 to 1 along the width. */
export function drawPng(width: number, height: number, colorAt: (x: number, y: number) => Color): Buffer {
  // Each row starts with a filter byte, left at 0 by `Buffer.alloc`: no filter.
  const rowLength = 1 + width * 3;
  const rows = Buffer.alloc(rowLength * height);
  for (let row = 0; row < height; row += 1) {
    for (let column = 0; column < width; column += 1) {
      // Points are pixel centres. Dividing both by the width keeps circles round, so y ends near
      // 0.667 in a 600 by 400 picture.
      const color = colorAt((column + 0.5) / width, (row + 0.5) / width);
      for (let channel = 0; channel < 3; channel += 1) {
        rows[row * rowLength + 1 + column * 3 + channel] = Math.max(0, Math.min(255, Math.round(color[channel]!)));
      }
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  // Eight bits per channel, colour type 2 (RGB), then the standard compression and filter methods
  // and no interlacing.
  header.set([8, 2, 0, 0, 0], 8);
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

export const mix = (from: Color, to: Color, share: number): Color => {
  const part = Math.max(0, Math.min(1, share));
  return [from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part, from[2] + (to[2] - from[2]) * part];
};

export const hex = (code: string): Color => {
  const value = Number.parseInt(code, 16);
  return [value >> 16, (value >> 8) & 0xff, value & 0xff];
};
