export interface AlbumMediaItem {
  messageId: number;
  /** "video"; anything else is a photo. */
  type: string;
  url: string;
  posterUrl?: string | null;
}

export interface PhotoAlbum {
  id: number;
  theme_key: string;
  /** Only false makes an album private. */
  is_public?: boolean;
  created_by: number;
  created_at: string;
  /** Cover and closing page; the whole album when it has no media items. */
  page_urls: string[];
  /** In the single album's answer only, as is all that follows. */
  media_items?: AlbumMediaItem[];
  media_per_page?: number;
  music_url?: string | null;
  photo_border?: boolean;
  view_url?: string | null;
  room_is_public?: boolean;
  join_code?: string | null;
  flight_number?: string;
}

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
