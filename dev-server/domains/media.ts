/*
 * Takes in uploaded files, keeps them in memory and serves them back, whole or by byte range, next
 * to seeded pictures that are drawn on first demand. Ordinary uploads get a random name under a
 * public path. Chat attachments go another way: they are stored with their room and known by a
 * `secure:` reference, and a user who may see one trades its id for a link that lasts five
 * minutes. Both ways end in `serve`.
 */
import { randomBytes } from 'node:crypto';
import type { ServerResponse } from 'node:http';
import type { ConversationType } from '../../src/core/api/records/chat';
import { drawPortrait } from '../media/portraits';
import { drawScene } from '../media/scenes';
import { readVideoFacts } from '../media/videoFacts';
import { answered, Refusal, type Call, type Service, type UploadedFile } from '../service';

export const PORTRAIT_COUNT = 24;
export const SCENE_COUNT = 8;

/** The picture of a seeded person; numbers beyond the last begin again. */
export const portraitPath = (number: number) => `/uploads/seed/portrait-${(number % PORTRAIT_COUNT) + 1}.png`;
/** A landscape of 600 by 400 for seeded photo messages and covers. */
export const scenePath = (number: number) => `/uploads/seed/scene-${(number % SCENE_COUNT) + 1}.png`;

/** A room with this setting keeps no files of its own. */
export const WITHOUT_ATTACHMENTS = 'attachments_disabled';

const LINK_LIFETIME_MS = 5 * 60 * 1000;

interface StoredFile {
  mimeType: string;
  content: Buffer;
}

/**
 * Remembers the room it was sent to, because the right to see it is worked out from membership at
 * the time a link is asked for.
 */
interface Attachment extends StoredFile {
  type: ConversationType;
  conversationId: number;
}

/**
 * Only shapes the name of a published file; a type not listed here gets "bin". The type sent when
 * serving is the stored one, not one read back from the extension.
 */
const EXTENSIONS: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/webp': 'webp',
  'video/mp4': 'mp4',
  'video/webm': 'webm',
  'audio/webm': 'webm',
  'audio/m4a': 'm4a',
  'audio/mp4': 'm4a',
  'audio/mpeg': 'mp3',
  'application/pdf': 'pdf',
};

/**
 * Stands outside `media`, so a seeded picture is drawn once and then shared by whatever asks for
 * that name.
 */
const drawn = new Map<string, StoredFile>();

function seededPicture(name: string): StoredFile | undefined {
  const known = drawn.get(name);
  if (known) return known;
  const [, kind, digits] = /^(portrait|scene)-(\d{1,2})\.png$/.exec(name) ?? [];
  const number = Number(digits);
  // With no match `number` is NaN, which passes both comparisons, so the test of `kind` is what
  // stops it. "scene-8.png" is drawn, while "scene-9.png" and "portrait-0.png" give undefined and
  // end as a 404.
  if (!kind || number < 1 || number > (kind === 'portrait' ? PORTRAIT_COUNT : SCENE_COUNT)) return undefined;
  const picture = { mimeType: 'image/png', content: kind === 'portrait' ? drawPortrait(number) : drawScene(number) };
  drawn.set(name, picture);
  return picture;
}

function serve({ request, response }: Call, { mimeType, content }: StoredFile, cache: string): typeof answered {
  const headers = { 'Content-Type': mimeType, 'Accept-Ranges': 'bytes', 'Cache-Control': cache, 'X-Content-Type-Options': 'nosniff' };
  // Understands a single range. A header with several ranges, or with neither end given, falls
  // through to the whole file with status 200.
  const [, first, last] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  if (first || last) return serveRange(response, headers, content, first!, last!);
  response.writeHead(200, { ...headers, 'Content-Length': content.length });
  response.end(content);
  return answered;
}

function serveRange(response: ServerResponse, headers: object, content: Buffer, first: string, last: string): typeof answered {
  // Without a first byte, the last number counts back from the end. For 1000 bytes, "bytes=-100"
  // gives 900 to 999, "bytes=900-" the same, and "bytes=200-5000" stops at 999.
  const start = first ? Number(first) : Math.max(0, content.length - Number(last));
  const end = first && last ? Math.min(Number(last), content.length - 1) : content.length - 1;
  // Reached when the range begins past the end: for 1000 bytes, "bytes=1000-" gives start 1000 and
  // end 999.
  if (start > end) {
    response.writeHead(416, { 'Content-Range': `bytes */${content.length}` });
    response.end();
    return answered;
  }
  response.writeHead(206, { ...headers, 'Content-Range': `bytes ${start}-${end}/${content.length}`, 'Content-Length': end - start + 1 });
  // `end` is inclusive, as in the header, but `subarray` stops before its second argument, hence
  // the + 1. It gives a view on the stored bytes without copying them.
  response.end(content.subarray(start, end + 1));
  return answered;
}

/**
 * Finds the upload by its form field. A missing or empty file is refused with 400 and one of
 * another family with 415; without `family`, any type passes.
 */
function fileOf({ files }: Call, field: string, family?: string): UploadedFile {
  const file = files.find((one) => one.field === field);
  if (!file || file.content.length === 0) throw new Refusal(400, `Le fichier "${field}" manque`);
  if (family && !file.mimeType.startsWith(`${family}/`)) throw new Refusal(415, `Ce fichier n'est pas accepté (${file.mimeType})`);
  return file;
}

export function media(service: Service): void {
  const { world } = service;
  const uploads = new Map<string, StoredFile>();
  const attachments = new Map<number, Attachment>();
  const links = new Map<string, { attachment: Attachment; expiresAt: number }>();

  const publish = ({ mimeType, content }: UploadedFile): string => {
    const name = `${randomBytes(12).toString('hex')}.${EXTENSIONS[mimeType] ?? 'bin'}`;
    uploads.set(name, { mimeType, content });
    return `/uploads/files/${name}`;
  };

  service.route('POST', '/upload/image', 'user', (call) => ({ url: publish(fileOf(call, 'image', 'image')) }));
  service.route('POST', '/upload/document', 'user', (call) => ({ url: publish(fileOf(call, 'file')) }));
  service.route('POST', '/upload/audio', 'user', (call) => ({ url: publish(fileOf(call, 'audio', 'audio')) }));
  service.route('POST', '/upload/video', 'user', (call) => {
    const file = fileOf(call, 'video', 'video');
    // The file is published first, so `uploads.size` already counts it: with a single file stored,
    // the poster is scene 2.
    return { url: publish(file), posterUrl: scenePath(uploads.size), ...readVideoFacts(file.content) };
  });

  service.route('GET', '/uploads/:folder/:name', 'nobody', (call) => {
    const { folder, name } = call.params;
    // Folders other than these two find nothing and get the same 404 as an unknown name.
    const file = folder === 'seed' ? seededPicture(name!) : folder === 'files' ? uploads.get(name!) : undefined;
    if (!file) throw new Refusal(404, 'Fichier introuvable');
    return serve(call, file, 'public, max-age=86400');
  });

  service.route('POST', '/chat-attachments/:roomType/:roomId', 'user', (call) => {
    const type = call.params.roomType as ConversationType;
    const conversationId = Number(call.params.roomId);
    if (!world.isMember(call.userId, type, conversationId)) throw new Refusal(403, 'Tu ne fais pas partie de cette conversation');
    // Only flight rooms are asked for this setting; direct and group conversations take
    // attachments regardless of it.
    if (type === 'flight' && world.rooms.get(conversationId)?.settings[WITHOUT_ATTACHMENTS]) {
      throw new Refusal(409, 'Ce salon ne garde pas de fichiers', 'salon_sans_magasin');
    }
    const { mimeType, content } = fileOf(call, 'file');
    const id = world.nextId();
    attachments.set(id, { mimeType, content, type, conversationId });
    return { ref: `secure:${id}` };
  });

  /** Members see a file, and so does whoever one of them forwarded it to. */
  const maySee = (userId: number, id: number, { type, conversationId }: Attachment): boolean =>
    world.isMember(userId, type, conversationId) ||
    world.messages.some(
      (message) =>
        message.content === `secure:${id}` &&
        !message.deleted_at &&
        world.isMember(message.sender_id, type, conversationId) &&
        world.isMember(userId, message.room_type, message.room_id),
    );

  service.route('GET', '/chat-attachments/:id/link', 'user', ({ params, userId }) => {
    const id = Number(params.id);
    const attachment = attachments.get(id);
    if (!attachment) throw new Refusal(404, 'Fichier introuvable');
    // Membership is tested here and not again when the link is opened: from then on the key alone
    // opens the file until it expires.
    if (!maySee(userId, id, attachment)) throw new Refusal(403, 'Ce fichier est réservé aux membres');
    const key = randomBytes(24).toString('base64url');
    const expiresAt = service.now() + LINK_LIFETIME_MS;
    links.set(key, { attachment, expiresAt });
    return { url: `/chat-media/${key}`, expiresAt: new Date(expiresAt).toISOString() };
  });

  service.route('GET', '/chat-media/:key', 'nobody', (call) => {
    const link = links.get(call.params.key!);
    // An unknown key and an expired one get the same answer. Expiry is set and tested with
    // `service.now()`, and both must keep to that one clock.
    if (!link || link.expiresAt <= service.now()) throw new Refusal(410, 'Ce lien a expiré');
    return serve(call, link.attachment, 'private, max-age=60');
  });
}
