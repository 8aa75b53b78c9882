import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/ui/Text';
import { Paw } from '../parts/Paw';
import { useSigns } from '../parts/signs';

/** Where a ride begins and where it ends. */
export function FromToStops({ from, to }: { from: string; to: string }) {
  const { onward } = useSigns();
  return (
    <View style={styles.line}>
      <View style={styles.end}>
        <Paw />
        <Text color="secondary" numberOfLines={2} style={styles.stop}>
          {from}
        </Text>
      </View>
      <View style={styles.end}>
        <Text color="secondary" style={styles.arrow}>
          {onward}
        </Text>
        <Paw upsideDown />
        <Text color="secondary" numberOfLines={2} style={styles.stop}>
          {to}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  end: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 4 },
  stop: { flexShrink: 1, fontSize: 13 },
  arrow: { paddingEnd: 4, fontSize: 13 },
});
