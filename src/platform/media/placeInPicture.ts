/** The directory of a picture's facts that says where it was taken. */
const PLACE_DIRECTORY = 0x8825;
/** The bytes that one value takes, by its type. */
const VALUE_LENGTHS = [0, 1, 1, 2, 4, 8, 1, 1, 2, 4, 8, 4, 8];
/** A place has no more values, and none is longer: what says so is broken, and would take the picture along. */
const [MOST_VALUES, LONGEST_VALUE] = [32, 1024];
const [LETTER_G, STAR] = [0x47, 0x2a];

const textAt = (bytes: Uint8Array, from: number, length: number) =>
  String.fromCharCode(...bytes.subarray(Math.max(0, from), from + length));

function* placesOf(bytes: Uint8Array, byte: number): Generator<number> {
  for (let place = bytes.indexOf(byte); place >= 0; place = bytes.indexOf(byte, place + 1)) yield place;
}

/** Empties the place's directory in facts that begin at `start`; they count all their places from there. */
function emptyDirectory(bytes: Uint8Array, start: number, isLittle: boolean): boolean {
  const facts = new DataView(bytes.buffer, bytes.byteOffset + start, bytes.length - start);
  const entriesAt = (directory: number) =>
    Array.from({ length: facts.getUint16(directory, isLittle) }, (_, index) => directory + 2 + 12 * index);
  const isPointer = (at: number) => facts.getUint16(at, isLittle) === PLACE_DIRECTORY && facts.getUint32(at + 4, isLittle) === 1;
  const pointer = entriesAt(facts.getUint32(4, isLittle)).find(isPointer);
  if (pointer === undefined) return false;

  const directory = facts.getUint32(pointer + 8, isLittle);
  const entries = entriesAt(directory).slice(0, MOST_VALUES);
  for (const at of entries) {
    const length = (VALUE_LENGTHS[facts.getUint16(at + 2, isLittle)] ?? 0) * facts.getUint32(at + 4, isLittle);
    const value = start + facts.getUint32(at + 8, isLittle);
    if (length > 4 && length <= LONGEST_VALUE) bytes.fill(0, value, value + length);
  }
  bytes.fill(0, start + directory, start + directory + 2 + 12 * entries.length);
  return entries.length > 0;
}

function blankFacts(bytes: Uint8Array): boolean {
  let isChanged = false;
  for (const star of placesOf(bytes, STAR)) {
    const isLittle = textAt(bytes, star - 2, 4) === 'II*\0';
    const start = isLittle ? star - 2 : star - 3;
    if (!isLittle && textAt(bytes, start, 4) !== 'MM\0*') continue;
    try {
      isChanged = emptyDirectory(bytes, start, isLittle) || isChanged;
    } catch {
      // What leads out of the file tells nobody a place.
    }
  }
  return isChanged;
}

/** The same once more in words, as `GPSLatitude="48,51.4N"` or between tags. */
function blankWords(bytes: Uint8Array): boolean {
  let isChanged = false;
  for (const place of placesOf(bytes, LETTER_G)) {
    if (bytes[place + 1] !== 0x50) continue;
    const [name, opening] = /^GPS[A-Za-z]+\s*(?:=\s*(["'])|>)/.exec(textAt(bytes, place, 60)) ?? [];
    if (!name) continue;
    const end = bytes.indexOf((opening ?? '<').charCodeAt(0), place + name.length);
    if (end > 0) bytes.fill(0x20, place + name.length, end);
    isChanged = true;
  }
  return isChanged;
}

function checksum(bytes: Uint8Array): number {
  let sum = ~0;
  for (const byte of bytes) {
    sum ^= byte;
    for (let bit = 0; bit < 8; bit += 1) sum = (sum >>> 1) ^ (sum & 1 ? 0xedb88320 : 0);
  }
  return ~sum >>> 0;
}

/** A PNG is refused where the sum of a part is wrong. */
function correctSums(bytes: Uint8Array): void {
  if (textAt(bytes, 1, 3) !== 'PNG') return;
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  for (let part = 8; part + 12 <= bytes.length; part += 12 + view.getUint32(part)) {
    const end = part + 8 + view.getUint32(part);
    if (/eXIf|iTXt/.test(textAt(bytes, part + 4, 4)) && end + 4 <= bytes.length) {
      view.setUint32(end, checksum(bytes.subarray(part + 4, end)));
    }
  }
}

/**
 * Takes out of a picture's file where it was taken, and leaves the picture and its length as they are. Tells whether
 * there was anything.
 */
export function blankPlace(bytes: Uint8Array): boolean {
  const [hadFacts, hadWords] = [blankFacts(bytes), blankWords(bytes)];
  if (hadFacts || hadWords) correctSums(bytes);
  return hadFacts || hadWords;
}
