import { StyleSheet, useWindowDimensions } from 'react-native';
import { useSecureMedia } from '@/chat/bubble/useSecureMedia';
import type { AlbumMediaItem } from './records';
import { Film } from '@/core/media/Film';
import { FullScreen } from '@/core/ui/over/FullScreen';
import { RoomPicture } from '../gallery/RoomPicture';

interface AlbumLightboxProps {
  item: AlbumMediaItem;
  onClose: () => void;
}

/** One photo or video of an album by itself. */
export function AlbumLightbox({ item: { type, url }, onClose }: AlbumLightboxProps) {
  const { width, height } = useWindowDimensions();
  if (type === 'video') {
    return (
      <FullScreen shade="f2" onClose={onClose}>
        <FullscreenAlbumVideo url={url} />
      </FullScreen>
    );
  }
  return (
    <FullScreen closesOnTap onClose={onClose}>
      <RoomPicture reference={url} contentFit="contain" style={{ width, height: height * 0.8 }} />
    </FullScreen>
  );
}

function FullscreenAlbumVideo({ url }: { url: string }) {
  const uri = useSecureMedia(url);
  return uri ? <Film uri={uri} muted={false} controls fit="contain" style={styles.video} /> : null;
}

const styles = StyleSheet.create({
  video: { width: '100%', height: '85%' },
});
