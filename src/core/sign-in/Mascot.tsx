import { Image, StyleSheet, View } from 'react-native';
import { radius } from '@/core/theme/scales';
import picture from '../../../assets/mascot-crop.png';

export function Mascot({ size }: { size: number }) {
  return (
    <View style={[styles.frame, { width: size, height: size }]}>
      <Image source={picture} style={styles.picture} accessible={false} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    alignSelf: 'center',
    borderRadius: radius.lg * 1.5,
    boxShadow: '0px 8px 24px #0B122026',
  },
  picture: { width: '100%', height: '100%', borderRadius: radius.lg * 1.5 },
});
