import { Pressable, StyleSheet, View } from 'react-native';
import { useSound } from '@/core/media/useSound';
import { radius, spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { isAtEnd, voiceTime } from './voiceTime';

interface VoicePlayerProps {
  uri: string;
  durationSeconds: number | null;
  tintColor: string;
  onLongPress?: () => void;
}

export function VoicePlayer({ uri, durationSeconds, tintColor, onLongPress }: VoicePlayerProps) {
  const player = useSound(uri);
  const length = player.duration || durationSeconds || 0;
  const share = length > 0 ? Math.min(1, player.currentTime / length) : 0;

  function toggle(): void {
    if (player.playing) return player.pause();
    if (isAtEnd(player)) player.seekTo(0);
    player.play();
  }

  return (
    <Pressable accessibilityRole="button" style={styles.player} onPress={toggle} onLongPress={onLongPress}>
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
