import type { ChatMessage, MessageMetadata } from '@/core/api/records/chat';
import { numberOf, recordOf, textOf } from '@/core/api/unchecked';
import { resolveMessageMediaUrl } from '@/core/media/mediaUrl';
import { quoteFrom } from '../records';

function labelOf(value: unknown): Record<string, string> | undefined {
  const label = recordOf(value);
  return label && Object.fromEntries(Object.entries(label).filter((entry): entry is [string, string] => typeof entry[1] === 'string'));
}

/**
 * What a message says about itself, as far as it can be drawn. Any member's phone may have written it, and one
 * odd value must not take the conversation down for everybody.
 */
export function detailsOf({ metadata }: ChatMessage): MessageMetadata {
  const values = recordOf(metadata) ?? {};
  const color = textOf(values.color);
  return {
    quote: quoteFrom(values.quote),
    caption: textOf(values.caption),
    width: numberOf(values.width),
    height: numberOf(values.height),
    receiptTag: textOf(values.receiptTag),
    posterUrl: textOf(values.posterUrl),
    durationSeconds: numberOf(values.durationSeconds),
    transcript: textOf(values.transcript),
    latitude: numberOf(values.latitude),
    longitude: numberOf(values.longitude),
    contactUserId: numberOf(values.contactUserId),
    displayName: textOf(values.displayName),
    avatarUrl: resolveMessageMediaUrl(textOf(values.avatarUrl)),
    icon: textOf(values.icon),
    color: color && /^#[\da-f]{6}$/i.test(color) ? color : undefined,
    label: labelOf(values.label),
  };
}

/** Who a shared contact card is of. */
export const contactName = ({ displayName, contactUserId }: MessageMetadata): string =>
  displayName || `#${contactUserId ?? '?'}`;

/** Where a picture belongs that was sent with others; read for every message of a conversation at each change. */
export function albumPlaceOf({ type, metadata }: ChatMessage): { albumId: string; albumIndex: number } | null {
  const albumId = type === 'image' ? textOf(metadata?.albumId) : undefined;
  return albumId ? { albumId, albumIndex: numberOf(metadata?.albumIndex) ?? 0 } : null;
}
