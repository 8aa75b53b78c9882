import { useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { TransitCity, TransitId, TransitRoute } from '../records';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { lineEnds, routeCityName, vehicleIcon } from '../rules/names';
import { useSigns } from '../parts/signs';
import { RouteStopsDetail } from './RouteStopsDetail';

interface LineListProps {
  lines: readonly TransitRoute[];
  /** The stop that they serve. */
  stopId: TransitId;
  cities: readonly TransitCity[] | undefined;
  /** Below the stops of the line that is open. */
  children?: ReactNode;
}

/** The lines at a stop; one at a time shows where it goes. */
export function LineList({ lines, stopId, cities, children }: LineListProps) {
  const { language } = useTranslation();
  const { marker } = useSigns();
  const [openLine, setOpenLine] = useState<TransitId | null>(null);
  return lines.map((line) => {
    const isOpen = line.route_id === openLine;
    const [from, to] = [line.from_city, line.to_city].map((city) => routeCityName(city, cities, language));
    return (
      <View key={line.route_id}>
        <Pressable
          accessibilityRole="button"
          aria-expanded={isOpen}
          onPress={() => setOpenLine(isOpen ? null : line.route_id)}
          style={styles.row}
        >
          <Text aria-hidden color="link">
            {marker(isOpen)}
          </Text>
          <Text aria-hidden>{vehicleIcon(line.route_type)}</Text>
          <Text style={styles.number}>{line.short_name || '-'}</Text>
          {from && to && from !== to ? (
            <Text numberOfLines={1} color="secondary" style={styles.cities}>
              {lineEnds(from, to)}
            </Text>
          ) : null}
        </Pressable>
        {isOpen ? (
          <View style={styles.detail}>
            <RouteStopsDetail routeId={line.route_id} fromStopId={stopId} />
            {children}
          </View>
        ) : null}
      </View>
    );
  });
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  number: { minWidth: 44, fontWeight: '700' },
  cities: { flex: 1, fontSize: 14 },
  detail: { paddingStart: spacing.md, paddingBottom: spacing.sm },
});
