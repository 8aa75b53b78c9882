import { Pressable, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { useSecureSound } from './useSecureSound';
import { voiceTime } from './voiceTime';

interface VoicePlayerProps {
  /** The message's own name for the sound. */
  content: string;
  uri: string;
  durationSeconds: number | null;
  tintColor: string;
  onLongPress?: () => void;
}

export function VoicePlayer({ content, uri, durationSeconds, tintColor, onLongPress }: VoicePlayerProps) {
  const player = useSecureSound(content, uri);
  const length = player.duration || durationSeconds || 0;
  const share = length > 0 ? Math.min(1, player.currentTime / length) : 0;

  return (
    <Pressable
      accessibilityRole="button"
      style={styles.player}
      onPress={() => (player.playing ? player.pause() : void player.play())}
      onLongPress={onLongPress}
    >
      <View style={[styles.button, { backgroundColor: `${tintColor}22` }]}>
        <Text style={[styles.sign, { color: tintColor }]}>{player.playing ? '⏸' : '▶️'}</Text>
      </View>
      <View style={[styles.track, { backgroundColor: `${tintColor}33` }]}>
        <View style={[styles.played, { backgroundColor: tintColor, width: `${share * 100}%` }]} />
      </View>
      <Text style={[styles.time, { color: tintColor }]}>🎤 {voiceTime(player, durationSeconds)}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  player: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, minHeight: 36 },
  button: { width: 28, height: 28, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
  sign: { fontSize: 13 },
  track: { flexShrink: 1, width: 96, height: 3, borderRadius: radius.pill, overflow: 'hidden' },
  played: { height: 3 },
  time: { flexShrink: 0, fontSize: 14, fontVariant: ['tabular-nums'] },
});
