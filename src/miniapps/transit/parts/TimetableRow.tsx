/*
 * Lays out one departure as a row: its time, whatever the caller puts in between, and the headsign
 * in the rider's language.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RouteScheduleTrip } from '../records';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { headsignText } from '../rules/names';
import { formatServiceTime } from '../rules/times';

interface TimetableRowProps {
  /**
   * Nothing here reads the trip's key, so departures that come without one fit as well.
   */
  departure: Omit<RouteScheduleTrip, 'trip_pk'>;
  /** Between the time and the destination. */
  children?: ReactNode;
}

export function TimetableRow({ departure, children }: TimetableRowProps) {
  const { language } = useTranslation();
  return (
    <View style={styles.row}>
      <Text style={styles.time}>{formatServiceTime(departure.departure_sec)}</Text>
      {children}
      <Text numberOfLines={1} color="secondary" style={styles.headsign}>
        {headsignText(language, departure)}
      </Text>
    </View>
  );
}

/**
 * Digits of equal width and a minimum width keep the times of successive rows aligned; the
 * headsign takes what is left.
 */
const styles = StyleSheet.create({
  row: { minHeight: 32, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  time: { minWidth: 48, fontWeight: '600', fontVariant: ['tabular-nums'] },
  headsign: { flex: 1, fontSize: 15 },
});
