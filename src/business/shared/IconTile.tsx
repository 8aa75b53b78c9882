import { StyleSheet, View } from 'react-native';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';

interface IconTileProps {
  /** One emoji. */
  icon: string;
  /** For what is switched off. */
  isMuted?: boolean;
  isLarge?: boolean;
}

/** What a record is, on a tinted square. */
export function IconTile({ icon, isMuted = false, isLarge = false }: IconTileProps) {
  const { colors } = useTheme();
  return (
    <View
      aria-hidden
      style={[
        styles.tile,
        isLarge && styles.large,
        { backgroundColor: isMuted ? colors.border : `${colors.primary}20` },
      ]}
    >
      <Text style={isLarge ? styles.largeIcon : styles.icon}>{icon}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: radius.md },
  large: { width: 64, height: 64, borderRadius: radius.lg },
  icon: { fontSize: 22 },
  largeIcon: { fontSize: 32 },
});
