import { mediaTypeOf } from '@/chat/actions/mediaActions';
import type { PhotoAlbum } from './records';
import { shareText, shareTextAndFile } from '@/core/links/shareText';
import { resolveSecureRef } from '@/core/media/secureLinks';
import i18n from '@/i18n';
import { download } from '@/platform/files/downloads';
import type { PickedFile } from '@/platform/files/formFile.types';
import { API_BASE_URL, settings } from '@/platform/settings';
import { albumShareText } from './albumPages';

async function coverOf(token: string | null, { id, page_urls }: PhotoAlbum): Promise<PickedFile | null> {
  try {
    const url = await resolveSecureRef(token, page_urls[0]);
    return url ? await download(url, { mimeType: mediaTypeOf(url, 'image'), name: `orvane-album-${id}` }) : null;
  } catch {
    return null;
  }
}

/** Sends the album's link to whomever the user chooses, with its cover where that can be had. */
export async function shareAlbum(token: string | null, album: PhotoAlbum): Promise<void> {
  if (!album.view_url) return;
  const { language, t } = i18n.getSnapshot();
  const aboutUrl = `${API_BASE_URL}/about?lang=${language}`;
  const text = albumShareText(album, album.view_url, { aboutUrl, downloadUrl: settings.storeUrl }, t);
  const cover = await coverOf(token, album);
  if (cover) await shareTextAndFile(text, cover);
  else await shareText(text);
}
