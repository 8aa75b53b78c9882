/**
 * Finds length and picture size in a video by walking its container, without decoding anything.
 * `readVideoFacts` chooses the walker by the first bytes, and both walkers fill one shared `facts`
 * object while they descend. A walker may therefore throw halfway: what it had found by then is
 * kept.
 */
interface VideoFacts {
  durationSec: number;
  width: number;
  height: number;
}

/** What an MP4 or WebM file says about itself; an unreadable one counts as a small video without length. */
export function readVideoFacts(content: Buffer): VideoFacts {
  const facts = { durationSec: 0, width: 0, height: 0 };
  try {
    // An MP4 file opens with a box whose type, after four bytes of size, is `ftyp`.
    if (content.toString('latin1', 4, 8) === 'ftyp') readMp4(content, 0, content.length, facts);
    else readWebm(content, 0, content.length, facts);
  } catch {
    // Cut off or damaged: what was read so far has to do.
  }
  return facts.width > 0 && facts.height > 0 ? facts : { ...facts, width: 640, height: 360 };
}

function readMp4(content: Buffer, start: number, end: number, facts: VideoFacts): void {
  for (let at = start; at + 8 <= end; ) {
    const shortSize = content.readUInt32BE(at);
    const type = content.toString('latin1', at + 4, at + 8);
    // A size of 1 means that the real one follows in 64 bits; 0 means that the box runs to the
    // end.
    const size = shortSize === 1 ? Number(content.readBigUInt64BE(at + 8)) : shortSize || end - at;
    const body = at + (shortSize === 1 ? 16 : 8);
    // Version 1 of `mvhd` and `tkhd` holds its times in 64 bits, which moves the fields behind
    // them.
    const long = content[body] === 1;
    // A box smaller than its own header would keep the loop from moving on properly.
    if (size < 8) return;
    if (type === 'moov' || type === 'trak') readMp4(content, body, at + size, facts);
    if (type === 'mvhd') {
      const timescale = content.readUInt32BE(body + (long ? 20 : 12));
      const duration = long ? Number(content.readBigUInt64BE(body + 24)) : content.readUInt32BE(body + 16);
      // A duration of 12500 at a timescale of 1000 is 12.5 seconds.
      facts.durationSec = duration / timescale;
    }
    if (type === 'tkhd') {
      const sizeAt = body + (long ? 88 : 76);
      // Sound tracks usually state 0, so `||=` waits for the first track with a size. The field is
      // 16.16 fixed point, and its upper half holds the whole pixels.
      facts.width ||= content.readUInt16BE(sizeAt);
      facts.height ||= content.readUInt16BE(sizeAt + 4);
    }
    at += size;
  }
}

const webm = { segment: 0x18538067, info: 0x1549a966, duration: 0x4489, tracks: 0x1654ae6b, track: 0xae, video: 0xe0, width: 0xb0, height: 0xba, cluster: 0x1f43b675 };
const webmFolders = new Set([webm.segment, webm.info, webm.tracks, webm.track, webm.video]);

function readWebm(content: Buffer, start: number, end: number, facts: VideoFacts): void {
  for (let at = start; at < end; ) {
    // The leading zeros of the first byte tell the length: 0x1a has three, so the id takes four
    // bytes. `clz32` counts 24 more, hence 23.
    const idLength = Math.clz32(content[at]!) - 23;
    const id = content.readUIntBE(at, idLength);
    const sizeLength = Math.clz32(content[at + idLength]!) - 23;
    const body = at + idLength + sizeLength;
    // Unlike the id, the size drops its marker bit: 0x82 is one byte long and means 2.
    let size = content[at + idLength]! & (0xff >> sizeLength);
    // A size with all its bits set is unknown, as in live recordings; such an element runs to the
    // end of its parent.
    let unknown = size === 0xff >> sizeLength;
    for (const byte of content.subarray(at + idLength + 1, body)) {
      // Multiplied and not shifted, as sizes may exceed 32 bits.
      size = size * 256 + byte;
      unknown &&= byte === 0xff;
    }
    const next = unknown ? end : Math.min(end, body + size);
    // Clusters hold the sound and pictures themselves, so this level is left here.
    if (id === webm.cluster) return;
    if (webmFolders.has(id)) readWebm(content, body, next, facts);
    // The usual scale counts in milliseconds.
    if (id === webm.duration) facts.durationSec = (size === 4 ? content.readFloatBE(body) : content.readDoubleBE(body)) / 1000;
    if (id === webm.width) facts.width = content.readUIntBE(body, size);
    if (id === webm.height) facts.height = content.readUIntBE(body, size);
    at = next;
  }
}
