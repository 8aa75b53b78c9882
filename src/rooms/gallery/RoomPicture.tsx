import type { ImageStyle, StyleProp } from 'react-native';
import { Photo } from '@/chat/bubble/Photo';
import { useSecureMedia } from '@/chat/bubble/useSecureMedia';

interface RoomPictureProps {
  reference: string | null | undefined;
  contentFit: 'cover' | 'contain';
  style: StyleProp<ImageStyle>;
}

/** What members sent, or what was made of it: from our own service only, like everything in a conversation. */
export function RoomPicture({ reference, contentFit, style }: RoomPictureProps) {
  return <Photo content={reference ?? ''} uri={useSecureMedia(reference)} contentFit={contentFit} style={style} />;
}
