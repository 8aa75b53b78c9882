import { StyleSheet } from 'react-native';
import { Text } from '@/core/ui/Text';

/** Upright where a ride begins, upside down where it ends. */
export const Paw = ({ upsideDown = false }: { upsideDown?: boolean }) => (
  <Text aria-hidden color="link" style={[styles.paw, upsideDown && styles.turned]}>
    🐾
  </Text>
);

const styles = StyleSheet.create({
  paw: { fontSize: 13 },
  turned: { transform: [{ rotate: '180deg' }] },
});
