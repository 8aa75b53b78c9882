/*
 * Makes albums from the photos and videos of a room and shows them to its members and, unless they
 * are private, on a web page without an account. Making one checks the chosen messages, waits a
 * while, stores the album through keep and may post its link in the room. Reading in the app goes
 * through albumOf, which checks visibility and membership, while the web page reads the same map
 * with only the check for private albums.
 */
import type { AlbumMediaItem, PhotoAlbum } from '../../../src/rooms/albums/records';
import type { ChatMessage } from '../../../src/core/api/records/chat';
import { flagField, idField, listField, optional, trimmedField } from '../../fields';
import { memberRoom } from '../../membership';
import { showPage } from '../../page';
import { Refusal, type Call, type Service } from '../../service';
import type { RoomRecord } from '../../world';
import { attachmentsOf, scenePath } from '../chat/media';
import { talkOf } from '../chat/talk';
import { takeTime } from '../nutrition/records/thinking';
import { albumPage } from './albums.page';

/**
 * Passed to takeTime, so that making an album takes a noticeable while.
 */
const MAKING_MS = 6000;
const MOST_MEDIA = 24;

/**
 * Adds to the public record what only the server needs. The room is the record itself, which lets
 * the list compare by identity.
 */
interface Album extends PhotoAlbum {
  room: RoomRecord;
  intro: string | null;
  theme: string;
  media_items: AlbumMediaItem[];
}

/** Keepsakes that members have made of their room's photos. */
export function albums(service: Service): void {
  const { world, files } = service;
  const attachments = attachmentsOf(service);
  // By album id, in the order of making; the list of a room relies on that order.
  const all = new Map<number, Album>();

  /** An address that opens a medium without an account, for the album's web page. */
  function openAddress(reference: string): string {
    // The prefix 'secure:' has 7 characters, so 'secure:42' looks up attachment 42. Any other
    // reference, or an unknown attachment, is returned as it came.
    const attachment = reference.startsWith('secure:') ? attachments.get(Number(reference.slice(7))) : undefined;
    return attachment ? files.linkTo(attachment).url : reference;
  }

  // Sets id, room and time after spreading the album, so these win over fields of the same name.
  function keep(room: RoomRecord, album: Omit<Album, 'id' | 'room' | 'created_at'>): Album {
    const stored = { ...album, id: world.nextId(), room, created_at: new Date(service.now()).toISOString() };
    all.set(stored.id, stored);
    return stored;
  }

  const itemOf = ({ id, type, content, metadata }: ChatMessage): AlbumMediaItem => ({
    messageId: id,
    type,
    url: content ?? '',
    posterUrl: metadata?.posterUrl ?? null,
  });
  // A video is represented by its poster, or by its own address if it has none.
  const pictureOf = ({ type, url, posterUrl }: AlbumMediaItem) => (type === 'video' ? (posterUrl ?? url) : url);
  // An album has two page pictures: the cover and a scene chosen by the cover's message id.
  const pagesOf = (cover: AlbumMediaItem) => [pictureOf(cover), scenePath(cover.messageId)];

  // The sample albums need the room with this join code; without it none are made.
  const [party] = [...world.rooms.values()].filter(({ settings }) => settings.join_code === 'BIENVENUE');
  if (party) {
    const photos = world.messages.filter(({ room_id, type }) => room_id === party.id && type === 'image').slice(0, 14);
    const look = { created_by: party.created_by!, theme: 'Soiree entre amis', theme_key: 'party', intro: null };
    const items = photos.map(itemOf);
    // Skipped when the room has no photos, since there would be no cover to take.
    if (items[0]) keep(party, { ...look, is_public: true, page_urls: pagesOf(items[0]), media_items: items, photo_border: true });
    // Has pages but no media, which is the case where the web page falls back to page_urls.
    keep(party, { ...look, theme_key: 'anniversary', is_public: true, page_urls: [1, 2, 3].map(scenePath), media_items: [] });
  }

  // Only an explicit false hides an album from others; a missing value counts as public.
  const isVisible = ({ is_public, created_by }: Album, userId: number) => is_public !== false || created_by === userId;

  // A missing album and somebody else's private one give the same 404. Being allowed to see it is
  // not enough: the caller must also pass memberRoom, and that holds for its author too.
  function albumOf(call: Call): Album {
    const album = all.get(Number(call.params.id));
    if (!album || !isVisible(album, call.userId)) throw new Refusal(404, "Cet album n'existe plus");
    memberRoom(service, call, album.room.id);
    return album;
  }

  // Uses the host the caller reached the server by, so the link carries the same host and port.
  const addressOf = ({ request }: Call, id: number) => `http://${request.headers.host}/album/${id}`;

  function detailOf(call: Call, stored: Album): PhotoAlbum {
    // The room record, intro and theme are taken out here so that the spread below does not send
    // them.
    const { room, intro: _, theme: __, ...album } = stored;
    return {
      ...album,
      media_per_page: 6,
      view_url: album.is_public === false ? null : addressOf(call, album.id),
      room_is_public: room.settings.is_public === true,
      join_code: (room.settings.join_code as string | undefined) ?? null,
      flight_number: room.title,
    };
  }

  service.route('GET', '/photo-albums/room/:id', 'user', (call) => {
    const room = memberRoom(service, call, call.params.id);
    // Reversed to put the newest first; the spread made a new array, so the map keeps its order.
    const shown = [...all.values()].filter((album) => album.room === room && isVisible(album, call.userId)).reverse();
    return {
      albums: shown.map(({ id, theme_key, is_public, created_by, created_at, page_urls }) => ({
        id,
        theme_key,
        is_public,
        created_by,
        created_at,
        page_urls,
      })),
    };
  });

  service.route('GET', '/photo-albums/:id', 'user', (call) => ({ album: detailOf(call, albumOf(call)) }));

  service.route('DELETE', '/photo-albums/:id', 'user', (call) => {
    const album = albumOf(call);
    // Members can see a public album they did not make, so seeing it must not be enough to delete
    // it.
    if (album.created_by !== call.userId) throw new Refusal(403, "Seul l'auteur de l'album peut le supprimer");
    all.delete(album.id);
    return {};
  });

  service.route('POST', '/photo-albums', 'user', async (call) => {
    const { body, userId } = call;
    const room = memberRoom(service, call, body.roomId);
    const place = { type: 'flight', id: room.id } as const;
    const wanted = listField(body, 'messageIds', idField);
    if (wanted.length === 0 || wanted.length > MOST_MEDIA) throw new Refusal(400, `Un album compte 1 à ${MOST_MEDIA} photos`);
    // Follows the order of the chosen ids, not that of the chat. Ids that are unknown, deleted,
    // from another room or neither image nor video drop out.
    const items = wanted
      .map((id) => world.messages.find((message) => message.id === id && message.room_id === room.id && !message.deleted_at))
      .filter((message) => message?.type === 'image' || message?.type === 'video')
      .map((message) => itemOf(message!));
    // Any dropped id stops the request instead of making a smaller album: with three chosen and
    // one deleted since, 2 < 3 gives a 409.
    if (items.length < wanted.length) throw new Refusal(409, "Une photo choisie n'est plus dans le salon");
    const coverId = optional(idField, body, 'coverMessageId');
    // A cover that is not among the chosen media is ignored and the first item is used. That one
    // exists, as at least one was chosen and none dropped out.
    const cover = items.find(({ messageId }) => messageId === coverId) ?? items[0]!;
    const theme = trimmedField(body, 'themeLabel', 100);
    const isPublic = flagField(body, 'isPublic');
    // The choice of media is checked before this wait, so a bad one is refused at once; the album
    // is stored only afterwards.
    await takeTime(service, MAKING_MS);

    const album = keep(room, {
      theme,
      theme_key: trimmedField(body, 'themeKey', 100),
      intro: optional(trimmedField, body, 'introText'),
      is_public: isPublic,
      created_by: userId,
      page_urls: pagesOf(cover),
      media_items: items,
      photo_border: flagField(body, 'photoBorder'),
      music_url: optional(trimmedField, body, 'musicUrl'),
    });
    // A private album is not shared even if asked, because its link would answer 404.
    if (isPublic && flagField(body, 'shareInRoom')) {
      const talk = talkOf(service);
      const content = `📔 ${theme}\n${addressOf(call, album.id)}`;
      // Somebody who may not write in the room still gets the album; only the message is left out.
      if (talk.mayWrite(userId, place)) talk.post(place, userId, { type: 'text', content });
    }
    return { album: detailOf(call, album) };
  });

  service.route('GET', '/album/:id', 'nobody', ({ params, response }) => {
    const album = all.get(Number(params.id));
    // No user is known on this route, so a private album is closed here even to its author.
    if (!album || album.is_public === false) throw new Refusal(404, "Cet album n'existe plus");
    const { page_urls, media_items, theme, intro, room } = album;
    const pictures = media_items.length > 0 ? media_items.map(pictureOf) : page_urls;
    // Each picture passes through openAddress because the visitor's browser has no account to
    // fetch a 'secure:' reference with.
    return showPage(response, albumPage({ title: theme, room: room.title, intro, pictures: pictures.map(openAddress) }));
  });
}
