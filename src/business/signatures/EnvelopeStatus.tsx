import { StyleSheet, View } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { envelopeColors } from './envelopeRows';

/** Where an envelope stands, or one of its signers. */
export function EnvelopeStatus({ status, place = 'page' }: { status: string; place?: 'list' | 'page' }) {
  const { tAny } = useTranslation();
  const [backgroundColor, color] = envelopeColors(status, place);
  return (
    <View style={[styles.badge, { backgroundColor }]}>
      <Text style={[styles.label, { color }]}>{tAny(`sign.status_${status}`, { defaultValue: status })}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { paddingHorizontal: spacing.sm, paddingVertical: 2, borderRadius: radius.pill },
  label: { fontSize: 12, fontWeight: '600' },
});
