import { StyleSheet, View } from 'react-native';
import { radius } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { paceLevel } from '../wizardRules';

/** A word on the pace, in the colours of its level. */
export function PaceBox({ pace, text }: { pace: number; text: string }) {
  const level = paceLevel(pace);
  if (!level) return null;
  return (
    <View role="alert" style={[styles.box, { backgroundColor: level.ground, borderColor: level.border }]}>
      <Text style={[styles.text, { color: level.ink }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: 12, borderWidth: 1, borderRadius: radius.sm },
  text: { fontSize: 14, lineHeight: 20, fontWeight: '600' },
});
