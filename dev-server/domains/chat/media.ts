/*
 * Stores uploads and serves pictures, published files and chat attachments. Published files get an
 * address under /uploads that needs no account. An attachment is kept with its conversation
 * instead: the upload answers a reference to use as message content, the link route checks who may
 * see it, and the last route delivers it by key. Seeded pictures are drawn at their first request
 * and then kept.
 */
import type { ConversationType } from '../../../src/core/api/records/chat';
import { sendFile, uploadedFile, type StoredFile } from '../../files';
import { drawPortrait } from '../../media/portraits';
import { drawScene } from '../../media/scenes';
import { readVideoFacts } from '../../media/videoFacts';
import { perService } from '../../perService';
import { Refusal, type Service } from '../../service';

/**
 * Number 0 leads to portrait 1, 23 to portrait 24, and 24 to portrait 1 again.
 */
export const PORTRAIT_COUNT = 24;
const SCENE_COUNT = 8;

/** The picture of a seeded person; numbers beyond the last begin again. */
export const portraitPath = (number: number) => `/uploads/seed/portrait-${(number % PORTRAIT_COUNT) + 1}.png`;
/** A landscape of 600 by 400 for seeded photo messages and covers. */
export const scenePath = (number: number) => `/uploads/seed/scene-${(number % SCENE_COUNT) + 1}.png`;

/** A room with this setting keeps no files of its own. */
export const WITHOUT_ATTACHMENTS = 'attachments_disabled';

/**
 * The conversation is kept with the file, because access is decided from it when a link is
 * requested.
 */
interface Attachment extends StoredFile {
  type: ConversationType;
  conversationId: number;
}

/** What was sent into conversations, by id. */
export const attachmentsOf = perService(() => new Map<number, Attachment>());

/**
 * Shared by the services in one process, unlike the attachments: drawing depends on nothing of a
 * service, just on the kind and number in the name.
 */
const drawn = new Map<string, StoredFile>();

function seededPicture(name: string): StoredFile | undefined {
  const known = drawn.get(name);
  if (known) return known;
  // A name that does not match gives an empty array, so kind is undefined and the check below
  // refuses it. The pattern alone would accept portrait-25 or scene-9; the comparison with the
  // counts turns them down.
  const [, kind, digits] = /^(portrait|scene)-(\d{1,2})\.png$/.exec(name) ?? [];
  const number = Number(digits);
  if (!kind || number < 1 || number > (kind === 'portrait' ? PORTRAIT_COUNT : SCENE_COUNT)) return undefined;
  const picture = { mimeType: 'image/png', content: kind === 'portrait' ? drawPortrait(number) : drawScene(number) };
  drawn.set(name, picture);
  return picture;
}

export function media(service: Service): void {
  const { world, files } = service;
  const attachments = attachmentsOf(service);

  service.route('POST', '/upload/image', 'user', (call) => ({ url: files.publish(uploadedFile(call, 'image', 'image')) }));
  service.route('POST', '/upload/document', 'user', (call) => ({ url: files.publish(uploadedFile(call, 'file')) }));
  service.route('POST', '/upload/audio', 'user', (call) => ({ url: files.publish(uploadedFile(call, 'audio', 'audio')) }));
  service.route('POST', '/upload/video', 'user', (call) => {
    const file = uploadedFile(call, 'video', 'video');
    // The poster is a drawn scene and not a frame of the video. The length of the file picks it:
    // 1001 bytes leave 1 after division by 8, which gives scene-2.
    return { url: files.publish(file), posterUrl: scenePath(file.content.length), ...readVideoFacts(file.content) };
  });

  service.route('GET', '/uploads/:folder/:name', 'nobody', (call) => {
    const { folder, name } = call.params;
    // Any folder other than these two ends in the 404 below.
    const file = folder === 'seed' ? seededPicture(name!) : folder === 'files' ? files.find(name!) : undefined;
    if (!file) throw new Refusal(404, 'Fichier introuvable');
    return sendFile(call, file, 'public, max-age=86400');
  });

  service.route('POST', '/chat-attachments/:roomType/:roomId', 'user', (call) => {
    const type = call.params.roomType as ConversationType;
    const conversationId = Number(call.params.roomId);
    // Membership and the room's setting are both checked before the file is read from the call, so
    // a refused upload stores nothing.
    if (!world.isMember(call.userId, type, conversationId)) throw new Refusal(403, 'Tu ne fais pas partie de cette conversation');
    if (type === 'flight' && world.rooms.get(conversationId)?.settings[WITHOUT_ATTACHMENTS]) {
      throw new Refusal(409, 'Ce salon ne garde pas de fichiers', 'salon_sans_magasin');
    }
    const { mimeType, content } = uploadedFile(call, 'file');
    const id = world.nextId();
    attachments.set(id, { mimeType, content, type, conversationId });
    // The link route's check compares message content with exactly this text, so the two formats
    // must change together.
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

  // An unknown id answers 404 before any question of access; a known file closed to this user
  // answers 403.
  service.route('GET', '/chat-attachments/:id/link', 'user', ({ params, userId }) => {
    const id = Number(params.id);
    const attachment = attachments.get(id);
    if (!attachment) throw new Refusal(404, 'Fichier introuvable');
    if (!maySee(userId, id, attachment)) throw new Refusal(403, 'Ce fichier est réservé aux membres');
    return files.linkTo(attachment);
  });

  // Asks for no account: the key is all that is needed, since membership was checked when the link
  // was given out. A browser may keep the file for 60 seconds, and shared caches may not.
  service.route('GET', '/chat-media/:key', 'nobody', (call) =>
    sendFile(call, files.behindLink(call.params.key!), 'private, max-age=60'),
  );
}
