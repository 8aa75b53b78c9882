import { Image } from 'expo-image';
import type { ChatMessage } from '@/core/api/records/chat';
import { needed, readBy, readerOf, record } from '@/core/api/shapes';
import { numberOf } from '@/core/api/unchecked';
import { resolveSecureRef } from '@/core/media/secureLinks';
import { createLastSeen } from '../lastSeen';
import { albumPlaceOf, detailsOf } from './details';
import type { Box } from './mediaBox';
import { photoSource } from './Photo';

/** Sizes that only the pictures themselves could tell, by their names: a picture that comes back keeps its place. */
const side = needed(readBy((value) => numberOf(value) || undefined));
export const measuredSizes = createLastSeen<Box, string>('picture sizes', 300, readerOf(record({ width: side, height: side })));

/** A larger copy would tell the same. */
const ENOUGH = { maxWidth: 800, maxHeight: 800 };

/** A photo that will take its place only once it is there; an album has a fixed one. */
export function lacksSize(message: ChatMessage, account: number | undefined): boolean {
  const { type, content, deleted_at, local_status } = message;
  if (type !== 'image' || !content || deleted_at || local_status || albumPlaceOf(message)) return false;
  const { width, height } = detailsOf(message);
  return !(width && height) && !measuredSizes.of(account).has(content);
}

/** Loads a photo before it is drawn, to know its size. */
export async function measureAhead(token: string, account: number, content: string): Promise<void> {
  const uri = await resolveSecureRef(token, content);
  if (!uri) return;
  const picture = await Image.loadAsync(photoSource(content, uri), ENOUGH);
  const { width, height } = picture;
  picture.release();
  measuredSizes.put(account, [[content, { width, height }]]);
}
