import { StyleSheet, Text, View } from 'react-native';

interface DatingHeartIconProps {
  /** What the person looks for: "serious", "casual" or "friendship". */
  intent: string;
  size?: number;
}

export function DatingHeartIcon({ intent, size = 14 }: DatingHeartIconProps) {
  if (intent !== 'friendship') return <Text style={{ fontSize: size }}>💕</Text>;
  const side = size * 1.35;
  return (
    <View style={{ width: side, height: side }}>
      <Text style={[styles.heart, { fontSize: size * 0.55, start: 0, top: side * 0.28 }]}>♥</Text>
      <Text style={[styles.heart, { fontSize: size * 0.85, start: side * 0.4, top: 0 }]}>♥</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  heart: {
    position: 'absolute',
    color: '#FFFFFF',
    includeFontPadding: false,
    textShadowColor: '#00000066',
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 2,
  },
});
