import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ChatMessage } from '@/core/api/records/chat';
import { Film } from '@/core/media/Film';
import { resolveMessageMediaUrl } from '@/core/media/mediaUrl';
import { Picture } from '@/core/ui/Picture';
import { Text } from '@/core/ui/Text';
import { quotePreview } from './quotes';
import { ActiveVideoPlayer } from './ActiveVideoPlayer';
import { FullScreen } from '@/core/ui/over/FullScreen';
import { mediaBox } from './mediaBox';
import { MediumWithWords } from './MediumWithWords';
import { useOpening } from './opened';
import { useWidest } from './widest';

/** The buttons on a film need so much both ways, whatever its shape. */
const LEAST_SIDE = 76;

interface VideoBubbleProps {
  message: ChatMessage;
  uri: string;
  posterUri?: string | null;
  width?: number | null;
  height?: number | null;
  isActive: boolean;
  soundEnabled: boolean;
  loop?: boolean;
  quoteBlock?: ReactNode;
  onToggleSound: () => void;
  onLongPress?: () => void;
}

export function VideoBubble(props: VideoBubbleProps) {
  const { width, height, isActive, soundEnabled, loop, onToggleSound, onLongPress } = props;
  const opening = useOpening();
  const uri = resolveMessageMediaUrl(props.uri);
  const poster = resolveMessageMediaUrl(props.posterUri);
  const open = () => {
    if (uri) opening.open([props.message], (_, onClose) => <FilmViewer uri={uri} onClose={onClose} />);
  };
  const fitting = mediaBox(width, height, useWidest());
  const box = { width: Math.max(fitting.width, LEAST_SIDE), height: Math.max(fitting.height, LEAST_SIDE) };
  return (
    <MediumWithWords width={box.width} above={props.quoteBlock}>
      <View style={[styles.box, box]}>
        {isActive && uri ? (
          <ActiveVideoPlayer
            key={uri}
            uri={uri}
            poster={poster}
            // Two voices at once would be one too many.
            muted={!soundEnabled || opening.isOpen}
            soundEnabled={soundEnabled}
            loop={loop}
            onToggleSound={onToggleSound}
            onOpen={open}
            onLongPress={onLongPress}
          />
        ) : (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={quotePreview({ type: 'video' })}
            style={styles.fill}
            onPress={open}
            onLongPress={onLongPress}
          >
            <Picture source={poster} contentFit="cover" style={styles.fill} />
            <View style={styles.middle}>
              <Text style={styles.play}>▶</Text>
            </View>
          </Pressable>
        )}
      </View>
    </MediumWithWords>
  );
}

function FilmViewer({ uri, onClose }: { uri: string; onClose: () => void }) {
  return (
    <FullScreen shade="f2" onClose={onClose}>
      <Film uri={uri} muted={false} controls fit="contain" style={styles.fullVideo} />
    </FullScreen>
  );
}

const styles = StyleSheet.create({
  box: { backgroundColor: '#000000', overflow: 'hidden' },
  fill: { width: '100%', height: '100%' },
  fullVideo: { width: '100%', height: '85%' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  play: {
    color: '#FFFFFF',
    fontSize: 44,
    textShadowColor: '#00000080',
    textShadowOffset: { width: 0, height: 1 },
    textShadowRadius: 6,
  },
});
