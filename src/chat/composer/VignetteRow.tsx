import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import type { VignetteCategory } from '@/core/api/records/rooms';
import { vignettesApi } from '@/core/api/vignettesApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { radius, spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { useAwaited } from '../frame/firstPicture';
import { usePlace, useSurroundings } from '../frame/places';

interface VignetteRowProps {
  roomId: number;
  onSelect: (category: VignetteCategory) => void;
  disabled?: boolean;
}

/** The kinds of signal that a room offers. */
export function VignetteRow({ roomId, onSelect, disabled = false }: VignetteRowProps) {
  const { isSettled, mayLoad } = useSurroundings();
  const { data: offered, failure } = useLoaded(
    ['vignettes', roomId],
    async (token) => (await vignettesApi.list(token, roomId)).vignettes,
    { staysHeld: true, onCall: !mayLoad },
  );
  useAwaited(mayLoad && !offered && !failure);
  // Most rooms offer some; the messages would move when they came in.
  const place = usePlace('vignettes', offered && Math.min(offered.length, 1));
  if (offered ? offered.length === 0 : failure || place === 0) return null;
  // Where the messages wait for this row, they wait for its height only.
  if (!offered || (mayLoad && !isSettled)) return <View style={styles.row} />;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.row}
      contentContainerStyle={styles.chips}
    >
      {offered.map((category) => (
        <Pressable
          key={category.id}
          accessibilityRole="button"
          accessibilityLabel={category.label}
          accessibilityState={{ disabled }}
          disabled={disabled}
          onPress={() => onSelect(category)}
          style={({ pressed }) => [
            styles.chip,
            { backgroundColor: `${category.color}22`, borderColor: category.color },
            (pressed || disabled) && styles.faint,
          ]}
        >
          <Text style={styles.icon}>{category.icon}</Text>
          <Text style={[styles.label, { color: category.color }]}>{category.label}</Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { height: 44, flexGrow: 0, flexShrink: 0 },
  // The first chip stands clear of the menu's tab at the edge of the screen.
  chips: { alignItems: 'center', gap: spacing.sm, paddingStart: 28, paddingEnd: spacing.sm },
  chip: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  icon: { fontSize: 16 },
  label: { fontSize: 12, fontWeight: '600' },
  faint: { opacity: 0.5 },
});
