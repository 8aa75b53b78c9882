import { writeFileSync } from 'node:fs';

/** The bars of the digits 0 to 9 in the code's first half; the other two writings are turned from it. */
const ODD = '0001101 0011001 0010011 0111101 0100011 0110001 0101111 0111011 0110111 0001011'.split(' ');
/** Which writing each digit of the first half has, by the code's first digit. */
const WRITINGS = 'OOOOOO OOEOEE OOEEOE OOEEEO OEOOEE OEEOOE OEEEOO OEOEOE OEOEEO OEEOEO'.split(' ');

const inverted = (bars: string) => bars.replace(/./g, (bar) => (bar === '1' ? '0' : '1'));
const reversed = (bars: string) => bars.split('').reverse().join('');

function barsOf(code: string): string {
  const [first, ...digits] = Array.from(code, Number) as [number, ...number[]];
  const right = digits.splice(6).map((digit) => inverted(ODD[digit]!));
  const left = digits.map((digit, index) =>
    WRITINGS[first]![index] === 'O' ? ODD[digit]! : reversed(inverted(ODD[digit]!)),
  );
  return `101${left.join('')}01010${right.join('')}101`;
}

/** Writes a clip that shows a thirteen-digit product code, for the browser's make-believe camera. */
export function writeBarcodeClip(code: string, file: string): void {
  const [width, height, barWidth] = [640, 480, 4];
  const bars = barsOf(code);
  const start = Math.floor((width - bars.length * barWidth) / 2);
  const brightness = Buffer.alloc(width * height, 235);
  for (let row = 100; row < 380; row += 1) {
    bars.split('').forEach((bar, index) => {
      const at = row * width + start + index * barWidth;
      if (bar === '1') brightness.fill(16, at, at + barWidth);
    });
  }
  const frame = Buffer.concat([Buffer.from('FRAME\n'), brightness, Buffer.alloc((width * height) / 2, 128)]);
  const head = Buffer.from(`YUV4MPEG2 W${width} H${height} F10:1 Ip A1:1 C420jpeg\n`);
  writeFileSync(file, Buffer.concat([head, frame, frame]));
}
