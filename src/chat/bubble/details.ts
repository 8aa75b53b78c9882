import { type ChatMessage, MessageMetadata } from '@/core/api/records/chat';
import { readerOf } from '@/core/api/shapes';
import { numberOf, textOf } from '@/core/api/unchecked';
import { resolveMessageMediaUrl } from '@/core/media/mediaUrl';

const readDetails = readerOf(MessageMetadata);

/**
 * What a message says about itself, as far as it can be drawn. Any member's phone may have written it, and one
 * odd value must not take the conversation down for everybody.
 */
export function detailsOf({ metadata }: ChatMessage): MessageMetadata {
  const details = readDetails(metadata) ?? {};
  return { ...details, avatarUrl: resolveMessageMediaUrl(details.avatarUrl) };
}

/** Who a shared contact card is of. */
export const contactName = ({ displayName, contactUserId }: MessageMetadata): string =>
  displayName || `#${contactUserId ?? '?'}`;

/** Where a picture belongs that was sent with others; read for every message of a conversation at each change. */
export function albumPlaceOf({ type, metadata }: ChatMessage): { albumId: string; albumIndex: number } | null {
  const albumId = type === 'image' ? textOf(metadata?.albumId) : undefined;
  return albumId ? { albumId, albumIndex: numberOf(metadata?.albumIndex) ?? 0 } : null;
}
