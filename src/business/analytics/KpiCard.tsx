import { StyleSheet } from 'react-native';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';

interface KpiCardProps {
  icon?: string;
  label: string;
  value: string;
  color?: string;
}

export function KpiCard({ icon, label, value, color }: KpiCardProps) {
  return (
    <Card style={styles.card}>
      <Text aria-hidden style={styles.icon}>
        {icon}
      </Text>
      <Text variant="caption" color="secondary">
        {label}
      </Text>
      <Text style={[styles.value, color ? { color } : null]}>{value}</Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, flexBasis: 140, gap: 2, padding: 12 },
  icon: { fontSize: 20 },
  value: { fontSize: 22, fontWeight: '700' },
});
