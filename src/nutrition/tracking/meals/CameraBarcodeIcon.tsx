import { StyleSheet, View } from 'react-native';

const bars = [2, 3, 2, 3, 2, 3, 2];

/** A camera above a bar code. */
export function CameraBarcodeIcon({ color }: { color: string }) {
  return (
    <View aria-hidden style={styles.icon}>
      <View style={[styles.bump, { backgroundColor: color }]} />
      <View style={[styles.body, { borderColor: color }]}>
        <View style={[styles.lens, { borderColor: color }]} />
      </View>
      <View style={styles.bars}>
        {bars.map((width, index) => (
          <View key={index} style={{ width, height: index % 2 === 0 ? 8 : 6, backgroundColor: color }} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  icon: { alignItems: 'center' },
  bump: { width: 8, height: 2, borderTopStartRadius: 2, borderTopEndRadius: 2 },
  body: { width: 24, height: 15, alignItems: 'center', justifyContent: 'center', borderWidth: 2, borderRadius: 4 },
  lens: { width: 7, height: 7, borderWidth: 1.5, borderRadius: 4 },
  bars: { flexDirection: 'row', gap: 1, marginTop: 3 },
});
