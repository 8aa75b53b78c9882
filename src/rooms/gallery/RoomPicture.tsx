import type { ImageStyle, StyleProp } from 'react-native';
import { Photo } from '@/chat/bubble/Photo';
import { useSecureMedia } from '@/chat/bubble/useSecureMedia';
import { resolveMediaUrl } from '@/core/media/mediaUrl';
import { isSecureRef } from '@/core/media/secureLinks';

/** The loadable address of a room's medium, public or for its members only. */
export function useRoomMedia(reference: string | null | undefined): string | undefined {
  const isSecure = isSecureRef(reference);
  const link = useSecureMedia(isSecure ? reference : null);
  return isSecure ? link : resolveMediaUrl(reference);
}

interface RoomPictureProps {
  reference: string | null | undefined;
  contentFit: 'cover' | 'contain';
  style: StyleProp<ImageStyle>;
}

export function RoomPicture({ reference, contentFit, style }: RoomPictureProps) {
  return <Photo content={reference ?? ''} uri={useRoomMedia(reference)} contentFit={contentFit} style={style} />;
}
