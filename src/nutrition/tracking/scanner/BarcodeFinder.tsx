import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import type { CameraModule } from '@/platform/media/camera.types';

const corners = [
  { top: 0, left: 0, borderTopWidth: 4, borderLeftWidth: 4 },
  { top: 0, right: 0, borderTopWidth: 4, borderRightWidth: 4 },
  { bottom: 0, left: 0, borderBottomWidth: 4, borderLeftWidth: 4 },
  { bottom: 0, right: 0, borderBottomWidth: 4, borderRightWidth: 4 },
] as const;

/** What the camera sees, dimmed but for a frame to hold the code into. */
export function BarcodeFinder({ camera, onBarcode }: { camera: CameraModule; onBarcode: (text: string) => void }) {
  return (
    <View style={styles.page}>
      <camera.View facing="back" onBarcode={onBarcode} />
      <View style={styles.over}>
        <View style={styles.dim} />
        <View style={styles.row}>
          <View style={styles.dim} />
          <View style={styles.frame}>
            {corners.map((corner, index) => (
              <View key={index} style={[styles.corner, corner]} />
            ))}
          </View>
          <View style={styles.dim} />
        </View>
        <View style={styles.dim}>
          <Text style={styles.hint}>Pointez vers le code-barres du produit</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000', overflow: 'hidden' },
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  row: { flexDirection: 'row' },
  dim: { flex: 1, backgroundColor: 'rgba(0,0,0,0.55)' },
  frame: { width: 240, height: 240 },
  corner: { position: 'absolute', width: 28, height: 28, borderColor: '#fff' },
  hint: { padding: spacing.lg, textAlign: 'center', color: '#fff' },
});
