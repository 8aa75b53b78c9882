import type { ChatMessage } from '@/core/api/records/chat';
import { loadSession } from '@/core/auth/sessionStore';
import { resolveMessageMediaUrl } from '@/core/media/mediaUrl';
import { resolveSecureRef, secureRefId } from '@/core/media/secureLinks';
import { shareText } from '@/core/links/shareText';
import { showDialog } from '@/core/ui/over/dialog';
import type { Translate } from '@/i18n';
import { download } from '@/platform/files/downloads';
import { mediaLibrary } from '@/platform/media/mediaLibrary';
import { shareFile } from '@/platform/files/shareFile';

interface MediaActionHandlers {
  onDownload?: () => void;
  onShareLink?: () => void;
}

interface MediaSaveResult {
  status: 'ok' | 'denied' | 'error';
}

type Medium = 'image' | 'video';

const DEFAULT_TYPES = { image: 'image/jpeg', video: 'video/mp4' };

const TYPES: Record<string, string> = {
  png: 'image/png',
  webp: 'image/webp',
  gif: 'image/gif',
  webm: 'video/webm',
  mov: 'video/quicktime',
};

/** By its ending, as far as that fits a picture or a video. */
export function mediaTypeOf(url: string, medium: Medium): string {
  const ending = /\.([a-z\d]+)(?:[?#]|$)/i.exec(url)?.[1]?.toLowerCase() ?? '';
  const type = Object.hasOwn(TYPES, ending) ? TYPES[ending]! : '';
  return type.startsWith(medium) ? type : DEFAULT_TYPES[medium];
}

const addressOf = async (content: string | null) =>
  secureRefId(content) === null ? resolveMessageMediaUrl(content) : resolveSecureRef((await loadSession())?.token, content);

/** Adds a picture or video to the user's own library. */
async function saveMediaToDevice(url: string, medium: Medium = 'image', name?: string): Promise<MediaSaveResult> {
  try {
    if (!(await mediaLibrary.askPermission())) return { status: 'denied' };
    await mediaLibrary.save(await download(url, { mimeType: mediaTypeOf(url, medium), name }));
    return { status: 'ok' };
  } catch (failure) {
    console.error('Erreur enregistrement media:', failure);
    return { status: 'error' };
  }
}

function shareMediaLink(url: string): void {
  shareText(url).catch(() => {});
}

const nameOf = ({ id }: ChatMessage) => `orvane-${id}`;

/** Puts a picture or video of a conversation into the user's library and says how that went. */
export async function saveAndTell(medium: ChatMessage, t: Translate): Promise<void> {
  const url = await addressOf(medium.content);
  const { status } = url ? await saveMediaToDevice(url, medium.type as Medium, nameOf(medium)) : { status: 'error' };
  if (status === 'ok') return void showDialog({ title: t('messageActions.downloadSuccess') });
  const message = t(status === 'denied' ? 'messageActions.downloadPermissionDenied' : 'messageActions.downloadError');
  void showDialog({ title: t('common.error'), message });
}

/** Hands the picture or video itself to another app: its address may last a few minutes only. */
export async function shareMedium(medium: ChatMessage, t: Translate): Promise<void> {
  try {
    const url = await addressOf(medium.content);
    if (!url) throw new Error('This medium has no address');
    await shareFile(await download(url, { mimeType: mediaTypeOf(url, medium.type as Medium), name: nameOf(medium) }));
  } catch {
    void showDialog({ title: t('common.error'), message: t('photos.errorLoad') });
  }
}

/** What the actions of a picture or video offer: the own one is saved, the link of another's is shared. */
export function getMediaActionHandlers(
  message: ChatMessage | null | undefined,
  viewerId: number | undefined,
  t: Translate,
): MediaActionHandlers {
  if (!message || (message.type !== 'image' && message.type !== 'video')) return {};
  const url = resolveMessageMediaUrl(message.content);
  if (message.sender_id === viewerId) {
    return url || secureRefId(message.content) !== null ? { onDownload: () => void saveAndTell(message, t) } : {};
  }
  // The short-lived link of a private picture would show it to anybody, so others' pictures have none to share.
  return url ? { onShareLink: () => shareMediaLink(url) } : {};
}
