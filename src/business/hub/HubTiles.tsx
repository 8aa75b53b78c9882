import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { Badge } from './Badge';

interface TileProps {
  icon: string;
  label: string;
  badge?: number;
  onPress: () => void;
}

/** What a screen reader says of a tile: its signs can't be heard. */
const spoken = (...parts: (string | number | false)[]) => parts.filter(Boolean).join(', ');

/** One of the two large cards at the top of the hub. */
export function SalonCard({ icon, label, badge = 0, busy = false, onPress }: TileProps & { busy?: boolean }) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={spoken(label, badge)}
      accessibilityState={{ busy }}
      onPress={busy ? undefined : onPress}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: colors.surface, borderColor: colors.border, opacity: pressed ? 0.8 : 1 },
      ]}
    >
      <View style={styles.icon}>
        {busy ? <ActivityIndicator color={colors.primary} /> : <Text style={styles.largeSign}>{icon}</Text>}
        <Badge count={badge} />
      </View>
      <Text variant="subtitle" numberOfLines={3} style={styles.centredText}>
        {label}
      </Text>
    </Pressable>
  );
}

export function ModuleCard({ icon, label, badge = 0, enabled, onPress }: TileProps & { enabled: boolean }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={spoken(label, enabled ? badge : t('business.moduleInactive'))}
      onPress={onPress}
      style={({ pressed }) => [
        styles.tile,
        { backgroundColor: colors.surface, opacity: (enabled ? 1 : 0.5) * (pressed ? 0.8 : 1) },
      ]}
    >
      <View style={[styles.square, { backgroundColor: `${colors.primary}18` }]}>
        <Text style={styles.sign}>{icon}</Text>
        {enabled && <Badge count={badge} />}
      </View>
      <View style={styles.texts}>
        <Text variant="caption" numberOfLines={2}>
          {label}
        </Text>
        {!enabled && (
          <Text color="secondary" style={styles.hint}>
            {t('business.moduleInactive')}
          </Text>
        )}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    flex: 1,
    alignItems: 'center',
    gap: spacing.sm,
    padding: spacing.md,
    borderWidth: 1,
    borderRadius: radius.lg,
  },
  icon: { minWidth: 40, height: 36, alignItems: 'center', justifyContent: 'center' },
  largeSign: { fontSize: 28 },
  sign: { fontSize: 20 },
  centredText: { textAlign: 'center' },
  tile: {
    flexBasis: '40%',
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    padding: spacing.sm,
    borderRadius: radius.md,
  },
  square: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: radius.sm },
  texts: { flex: 1 },
  hint: { fontSize: 11 },
});
