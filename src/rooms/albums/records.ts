import { flag, id, list, maybe, needed, number, type Of, optional, readBy, record, text } from '@/core/api/shapes';
import { numberOf } from '@/core/api/unchecked';

export type AlbumMediaItem = Of<typeof AlbumMediaItem>;
export const AlbumMediaItem = record({
  messageId: needed(readBy(numberOf)),
  /** "video"; anything else is a photo. */
  type: text,
  url: text,
  posterUrl: maybe(text),
});

export type PhotoAlbum = Of<typeof PhotoAlbum>;
export const PhotoAlbum = record({
  id,
  theme_key: text,
  /** Only false makes an album private. */
  is_public: optional(flag),
  created_by: number,
  created_at: text,
  /** Cover and closing page; the whole album when it has no media items. */
  page_urls: list(text),
  /** In the single album's answer only, as is all that follows. */
  media_items: optional(list(AlbumMediaItem)),
  media_per_page: optional(number),
  music_url: maybe(text),
  photo_border: optional(flag),
  view_url: maybe(text),
  room_is_public: optional(flag),
  join_code: maybe(text),
  flight_number: optional(text),
});

export interface NewPhotoAlbum {
  roomId: number;
  themeKey: string;
  themeLabel: string;
  introText?: string;
  musicUrl?: string;
  messageIds: number[];
  lang: string;
  shareInRoom: boolean;
  coverMessageId?: number;
  styleHint?: string;
  isPublic: boolean;
  ambiance?: string;
  photoBorder: boolean;
}
