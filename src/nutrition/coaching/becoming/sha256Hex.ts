const firstPrimes = (count: number): number[] => {
  const primes: number[] = [];
  for (let number = 2; primes.length < count; number += 1) {
    if (primes.every((prime) => number % prime !== 0)) primes.push(number);
  }
  return primes;
};

/** The first 32 bits behind the point: this is where the standard takes its constants from. */
const fraction = (value: number): number => ((value % 1) * 2 ** 32) | 0;

const primes = firstPrimes(64);
const START = primes.slice(0, 8).map((prime) => fraction(Math.sqrt(prime)));
const ROUNDS = primes.map((prime) => fraction(Math.cbrt(prime)));

/** As UTF-8, but half of a surrogate pair keeps its own value. */
function bytesOf(text: string): number[] {
  const bytes: number[] = [];
  for (const character of text) {
    const code = character.codePointAt(0)!;
    const tail = (shift: number) => 0x80 | ((code >> shift) & 0x3f);
    if (code < 0x80) bytes.push(code);
    else if (code < 0x800) bytes.push(0xc0 | (code >> 6), tail(0));
    else if (code < 0x10000) bytes.push(0xe0 | (code >> 12), tail(6), tail(0));
    else bytes.push(0xf0 | (code >> 18), tail(12), tail(6), tail(0));
  }
  return bytes;
}

/** In whole blocks of 64 bytes: the text, a one, zeros, and the length in bits. */
function blocksOf(text: string): DataView {
  const bytes = bytesOf(text);
  const view = new DataView(new ArrayBuffer(Math.ceil((bytes.length + 9) / 64) * 64));
  bytes.forEach((byte, index) => view.setUint8(index, byte));
  view.setUint8(bytes.length, 0x80);
  view.setUint32(view.byteLength - 8, Math.floor(bytes.length / 2 ** 29));
  view.setUint32(view.byteLength - 4, bytes.length * 8);
  return view;
}

const turn = (word: number, bits: number): number => (word >>> bits) | (word << (32 - bits));

function scheduleOf(view: DataView, offset: number): number[] {
  const words: number[] = [];
  for (let index = 0; index < 64; index += 1) {
    if (index < 16) {
      words.push(view.getInt32(offset + index * 4));
      continue;
    }
    const [near, far] = [words[index - 2]!, words[index - 15]!];
    const fromNear = turn(near, 17) ^ turn(near, 19) ^ (near >>> 10);
    const fromFar = turn(far, 7) ^ turn(far, 18) ^ (far >>> 3);
    words.push((words[index - 16]! + fromFar + words[index - 7]! + fromNear) | 0);
  }
  return words;
}

/** The SHA-256 fingerprint of a text's UTF-8 bytes, as 64 hexadecimal digits. */
export function sha256Hex(text: string): string {
  const view = blocksOf(text);
  let hash = START;
  for (let offset = 0; offset < view.byteLength; offset += 64) {
    let [a, b, c, d, e, f, g, h] = hash as [number, number, number, number, number, number, number, number];
    scheduleOf(view, offset).forEach((word, round) => {
      const mixedE = turn(e, 6) ^ turn(e, 11) ^ turn(e, 25);
      const chosen = (e & f) ^ (~e & g);
      const first = (h + mixedE + chosen + ROUNDS[round]! + word) | 0;
      const mixedA = turn(a, 2) ^ turn(a, 13) ^ turn(a, 22);
      const majority = (a & b) ^ (a & c) ^ (b & c);
      [h, g, f, e, d, c, b, a] = [g, f, e, (d + first) | 0, c, b, a, (first + mixedA + majority) | 0];
    });
    hash = [a, b, c, d, e, f, g, h].map((word, index) => (word + hash[index]!) | 0);
  }
  return hash.map((word) => (word >>> 0).toString(16).padStart(8, '0')).join('');
}
