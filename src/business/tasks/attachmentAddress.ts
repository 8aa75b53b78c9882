import { resolveMediaUrl } from '@/core/media/mediaUrl';

/** A path on the service, or a web address; nothing else is opened. */
export function attachmentAddress(url: string | null | undefined): string | undefined {
  return url && /^(\/|https?:\/\/)/i.test(url) ? resolveMediaUrl(url) : undefined;
}
