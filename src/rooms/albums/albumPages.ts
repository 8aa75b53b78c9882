import type { AlbumMediaItem, PhotoAlbum } from './records';
import type { Translate } from '@/i18n';

type AlbumPage =
  /** "legacy" pages are all there is of an album without media. */
  | { kind: 'legacy' | 'cover' | 'outro'; url: string }
  | { kind: 'grid'; items: AlbumMediaItem[] };

const USUAL_MEDIA_PER_PAGE = 6;

export function albumPages({ page_urls, media_items = [], media_per_page = 0 }: PhotoAlbum): AlbumPage[] {
  if (media_items.length === 0) return page_urls.map((url) => ({ kind: 'legacy', url }));
  const [cover, outro] = page_urls;
  const size = media_per_page > 0 ? media_per_page : USUAL_MEDIA_PER_PAGE;
  const pages: AlbumPage[] = cover ? [{ kind: 'cover', url: cover }] : [];
  for (let start = 0; start < media_items.length; start += size) {
    pages.push({ kind: 'grid', items: media_items.slice(start, start + size) });
  }
  return outro ? [...pages, { kind: 'outro', url: outro }] : pages;
}

interface MasonryRow {
  tiles: { item: AlbumMediaItem; widthFraction: number }[];
  /** The row's share of the page's height. */
  flexWeight: number;
}

const patterns = [
  { weight: 1.3, widths: [1] },
  { weight: 1, widths: [0.55, 0.45] },
  { weight: 0.9, widths: [0.4, 0.6] },
  { weight: 0.95, widths: [0.34, 0.33, 0.33] },
  { weight: 1.1, widths: [1] },
];

/** Rows of different heights with one to three tiles; the last one shares its width evenly when it lacks some. */
export function buildMasonryRows(items: readonly AlbumMediaItem[]): MasonryRow[] {
  const rows: MasonryRow[] = [];
  for (let start = 0; start < items.length; ) {
    const { weight, widths } = patterns[rows.length % patterns.length]!;
    const own = items.slice(start, start + widths.length);
    const tiles = own.map((item, index) => ({
      item,
      widthFraction: own.length === widths.length ? widths[index]! : 1 / own.length,
    }));
    rows.push({ tiles, flexWeight: weight });
    start += own.length;
  }
  return rows;
}

interface ShareLinks {
  aboutUrl: string;
  downloadUrl: string;
}

/** What goes with an album to those who may not know the app; a public room is joined with its code. */
export function albumShareText(album: PhotoAlbum, albumUrl: string, links: ShareLinks, t: Translate): string {
  const { room_is_public: isPublic, join_code: code, flight_number: roomName = '' } = album;
  const joinLine = isPublic && code ? t('albumViewer.joinRoomLine', { roomName, code }) : '';
  return t('albumViewer.shareMessage', { albumUrl, joinLine, ...links });
}
