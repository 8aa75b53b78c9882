import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/ui/Text';

interface LinesProps {
  title?: string;
  items: readonly string[] | null | undefined;
  sign?: string;
}

/** A heading and its lines; nothing at all when there are none. */
export function Lines({ title, items, sign = '•' }: LinesProps) {
  if (!items?.length) return null;
  return (
    <View style={styles.block}>
      {title ? (
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      ) : null}
      {items.map((item, index) => (
        <Text key={index} style={styles.line}>
          {`${sign} ${item}`}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 4 },
  title: { fontSize: 15, fontWeight: '700' },
  line: { fontSize: 14, lineHeight: 20 },
});
