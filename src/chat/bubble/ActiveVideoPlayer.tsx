import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Film } from '@/core/media/Film';
import { Picture } from '@/core/ui/Picture';
import { Text } from '@/core/ui/Text';
import { quotePreview } from './quotes';

interface ActiveVideoPlayerProps {
  uri: string;
  poster: string | undefined;
  muted: boolean;
  soundEnabled: boolean;
  loop?: boolean;
  onToggleSound: () => void;
  onOpen: () => void;
  onLongPress?: () => void;
}

/** The one video that plays inside the list, under its poster until there is a picture to show. */
export function ActiveVideoPlayer(props: ActiveVideoPlayerProps) {
  const { uri, poster, muted, soundEnabled, loop, onToggleSound, onOpen, onLongPress } = props;
  const [isCovered, setIsCovered] = useState(true);
  const [progress, setProgress] = useState(0);
  return (
    <>
      <Film
        uri={uri}
        muted={muted}
        loop={loop}
        fit="cover"
        style={StyleSheet.absoluteFill}
        onFirstFrame={() => setIsCovered(false)}
        onProgress={setProgress}
      />
      {isCovered ? <Picture source={poster} contentFit="cover" style={StyleSheet.absoluteFill} /> : null}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${quotePreview({ type: 'video' })} ${soundEnabled ? '🔊' : '🔇'}`}
        style={StyleSheet.absoluteFill}
        onPress={onToggleSound}
        onLongPress={onLongPress}
      >
        <View style={[styles.badge, styles.sound]}>
          <Text style={styles.sign}>{soundEnabled ? '🔊' : '🔇'}</Text>
        </View>
      </Pressable>
      <Pressable accessibilityRole="button" hitSlop={8} style={[styles.badge, styles.enlarge]} onPress={onOpen}>
        <Text style={styles.sign}>⤢</Text>
      </Pressable>
      <View style={styles.track}>
        <View style={[styles.played, { width: `${progress * 100}%` }]} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    end: 8,
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#00000099',
  },
  sound: { bottom: 10 },
  enlarge: { top: 8 },
  sign: { color: '#FFFFFF', fontSize: 14 },
  track: { position: 'absolute', start: 0, end: 0, bottom: 0, height: 3, backgroundColor: '#FFFFFF4D', pointerEvents: 'none' },
  played: { height: 3, backgroundColor: '#FFFFFF' },
});
