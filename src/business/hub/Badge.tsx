import { StyleSheet, View } from 'react-native';
import { radius } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';

/** The count on the corner of an icon. */
export function Badge({ count }: { count: number }) {
  if (count <= 0) return null;
  return (
    <View style={styles.dot}>
      <Text style={styles.count}>{count > 99 ? '99+' : count}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: -4,
    end: -4,
    minWidth: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: radius.pill,
    backgroundColor: '#ef4444',
  },
  count: { fontSize: 10, fontWeight: '700', color: '#FFFFFF' },
});
