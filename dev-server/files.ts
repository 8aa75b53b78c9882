/*
 * Keeps files in memory and answers requests with them. `publish` gives a file a lasting path that
 * `find` looks up by name, while `linkTo` gives a path whose key `behindLink` honours only until
 * it expires. The two maps are separate, so a published name opens nothing as a link.
 * `uploadedFile` takes a file out of a form, `writePdf` makes one up, and `sendFile` writes any
 * such content to the response, whole or in part.
 */
import { randomBytes } from 'node:crypto';
import { answered, Refusal, type Call, type UploadedFile } from './call';

const LINK_LIFETIME_MS = 5 * 60 * 1000;

export interface StoredFile {
  mimeType: string;
  content: Buffer;
}

/**
 * Only the ending of a published name comes from here. The type is stored beside the content, so
 * `video/webm` and `audio/webm` can share an ending, and a type not listed is still kept under
 * `bin`.
 */
const EXTENSIONS: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
  'image/svg+xml': 'svg',
  'video/mp4': 'mp4',
  'video/webm': 'webm',
  'audio/webm': 'webm',
  'audio/m4a': 'm4a',
  'audio/mp4': 'm4a',
  'audio/mpeg': 'mp3',
  'application/pdf': 'pdf',
  'text/csv': 'csv',
};

/** Uploaded and made-up files, each under an address of its own. */
export class Files {
  private readonly published = new Map<string, StoredFile>();
  private readonly links = new Map<string, { file: StoredFile; expiresAt: number }>();

  /**
   * The clock counts in milliseconds since the epoch, since `linkTo` turns its sum into a `Date`.
   */
  constructor(private readonly now: () => number) {}

  /** Readable for everybody who knows the path that comes back. */
  publish({ mimeType, content }: StoredFile): string {
    const name = `${randomBytes(12).toString('hex')}.${EXTENSIONS[mimeType] ?? 'bin'}`;
    this.published.set(name, { mimeType, content });
    return `/uploads/files/${name}`;
  }

  find(name: string): StoredFile | undefined {
    return this.published.get(name);
  }

  /** A path that opens a private file for some minutes. */
  linkTo(file: StoredFile): { url: string; expiresAt: string } {
    const key = randomBytes(24).toString('base64url');
    const expiresAt = this.now() + LINK_LIFETIME_MS;
    this.links.set(key, { file, expiresAt });
    return { url: `/chat-media/${key}`, expiresAt: new Date(expiresAt).toISOString() };
  }

  behindLink(key: string): StoredFile {
    const link = this.links.get(key);
    // An unknown key and an expired one get the same answer. The link is already closed at the
    // very millisecond of `expiresAt`; until then it can be opened repeatedly.
    if (!link || link.expiresAt <= this.now()) throw new Refusal(410, 'Ce lien a expiré');
    return link.file;
  }
}

/** A file of the form that was sent, of one family ("image", "audio" …) where that matters. */
export function uploadedFile({ files }: Call, field: string, family?: string): UploadedFile {
  const file = files.find((one) => one.field === field);
  if (!file || file.content.length === 0) throw new Refusal(400, `Le fichier "${field}" manque`);
  // The slash belongs to the test, so that a family matches as a whole word and not as the start
  // of a longer one.
  if (family && !file.mimeType.startsWith(`${family}/`)) throw new Refusal(415, `Ce fichier n'est pas accepté (${file.mimeType})`);
  return file;
}

/** Answers a request with a file, or with the range of it that was asked for. */
export function sendFile({ request, response }: Call, { mimeType, content }: StoredFile, cache = 'no-store'): typeof answered {
  const headers = { 'Content-Type': mimeType, 'Accept-Ranges': 'bytes', 'Cache-Control': cache, 'X-Content-Type-Options': 'nosniff' };
  // Only a single range matches. Several ranges, another unit or no header leave both parts
  // undefined, and the whole file is sent.
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  if (!first && !last) {
    response.writeHead(200, { ...headers, 'Content-Length': content.length });
    response.end(content);
    return answered;
  }
  // Without a first byte the number counts from the end: `bytes=-500` of 2000 bytes starts at
  // 1500, and a count above the length starts at 0.
  const start = first ? Number(first) : Math.max(0, content.length - Number(last));
  const end = first && last ? Math.min(Number(last), content.length - 1) : content.length - 1;
  // `bytes=5000-` of 2000 bytes gives start 5000 and end 1999, so there is nothing to send.
  if (start > end) {
    response.writeHead(416, { 'Content-Range': `bytes */${content.length}` });
    response.end();
    return answered;
  }
  response.writeHead(206, { ...headers, 'Content-Range': `bytes ${start}-${end}/${content.length}`, 'Content-Length': end - start + 1 });
  // `end` is the last byte included, but `subarray` stops before its second argument.
  response.end(content.subarray(start, end + 1));
  return answered;
}

/** One page with these lines, for the papers of seeded people and companies. */
export function writePdf(lines: string[]): StoredFile {
  // Parentheses delimit a PDF string and the backslash escapes, so all three need a backslash
  // before them.
  const shown = lines.map((line) => `(${line.replace(/[\\()]/g, '\\$&')}) Tj T*`).join('\n');
  const page = Buffer.from(`BT /F1 12 Tf 18 TL 56 780 Td\n${shown}\nET`, 'latin1');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${page.length} >>\nstream\n${page.toString('latin1')}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
  ];
  let text = '%PDF-1.4\n';
  // Offsets in the table must be byte positions. `text.length` serves because the text is written
  // as latin1, one byte per character. Each entry must be exactly 20 bytes, hence the padding and
  // the space before the line break.
  const offsets = objects.map((object, index) => {
    const offset = text.length;
    text += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  // The table also counts entry 0, the head of the free list: five objects make a size of 6.
  const size = objects.length + 1;
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${offsets.join('')}`;
  const end = `trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${text.length}\n%%EOF\n`;
  return { mimeType: 'application/pdf', content: Buffer.from(text + table + end, 'latin1') };
}
