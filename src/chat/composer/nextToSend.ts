import type { PendingVideo, PickedFile } from '@/core/api/records/chat';

export interface ComposerContent {
  hasText: boolean;
  pendingImage?: PickedFile | null;
  pendingAlbum?: PickedFile[] | null;
  pendingVideo?: PendingVideo | null;
  /** What is pending is on its way already; only a text can go now. */
  isSending: boolean;
}

/** What one press of the send button sends. */
export function nextToSend(content: ComposerContent): 'image' | 'album' | 'video' | 'text' | null {
  const { hasText, pendingImage, pendingAlbum, pendingVideo, isSending } = content;
  if (!isSending) {
    if (pendingImage) return 'image';
    if (pendingAlbum?.length) return 'album';
    if (pendingVideo) return 'video';
  }
  return hasText ? 'text' : null;
}
