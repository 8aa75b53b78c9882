/*
 * Shows one direct ride as a card: times, line, headsign, both stops, and the walks at either end.
 * The row keeps no state; whether it is open or underway comes from the parent, and presses go
 * back through the callbacks. A ride with a route id can also be started and followed, with the
 * stops of its line listed below.
 */
import { StyleSheet, View } from 'react-native';
import type { DirectTrip } from '../records';
import { timeSpan } from '@/core/format/direction';
import { spacing } from '@/core/theme/scales';
import { Card } from '@/core/ui/Card';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { RouteStopsDetail } from '../lines/RouteStopsDetail';
import { Disclosure } from '../parts/Disclosure';
import { RideLine } from './RideLine';
import { headsignText, pickText, vehicleIcon, withCode } from '../rules/names';
import { formatServiceTime, rideMinutes } from '../rules/times';
import { openWalkingDirections } from '../walkingDirections';
import { FromToStops } from './FromToStops';
import { TripInProgress } from './TripActions';

interface DirectTripRowProps {
  trip: DirectTrip;
  /**
   * Counts only while the trip is not underway; a trip underway shows its stops in any case.
   */
  isOpen: boolean;
  isUnderway: boolean;
  onToggle: () => void;
  onStart: () => void;
  onCancel: () => void;
}

/** A shorter way is none. */
const SHORTEST_WALK_KM = 0.03;

export function DirectTripRow({ trip, isOpen, isUnderway, onToggle, onStart, onCancel }: DirectTripRowProps) {
  const { t, language } = useTranslation();
  // The stop's names lie flat on the trip under prefixed fields, so they are picked here one by
  // one and not through `stopName`.
  const from = pickText(language, trip.origin_stop_name, trip.origin_stop_name_en, trip.origin_stop_name_ar);
  const to = pickText(language, trip.dest_stop_name, trip.dest_stop_name_en, trip.dest_stop_name_ar);
  // Draws a link that opens walking directions to the given stop, or nothing for a walk of 30
  // metres or less. The distance comes in kilometres and is shown in metres: 0.25 becomes 250.
  // Both walks pass the coordinates of the stop, also the one that leads away from it.
  const walk = (text: 'transit.walkToStop' | 'transit.walkFromStop', km: number, lat: number, lon: number) =>
    km > SHORTEST_WALK_KM ? (
      <TextLink onPress={() => void openWalkingDirections(lat, lon)} style={styles.walk}>
        🚶 {t(text, { meters: Math.round(km * 1000) })} ({t('transit.openInMaps')})
      </TextLink>
    ) : null;

  // Times past midnight need no care here: a departure at 90,000 seconds reads 01:00, and the
  // duration wraps around the day by itself. Without a route id the whole lower part is left out,
  // as the list of stops is asked for by that id. Once the trip is underway, the cancel control
  // takes the place of both the toggle and the start link, so the stops cannot be folded away
  // until the parent changes that state.
  return (
    <Card style={styles.card}>
      <RideLine style={styles.times}>
        {timeSpan(formatServiceTime(trip.departure_sec), formatServiceTime(trip.arrival_sec))}
        {`(${t('transit.totalDuration', { duration: rideMinutes(trip) })})`}
        {vehicleIcon(trip.route_type)}
        {trip.route_short_name}
      </RideLine>
      <Text numberOfLines={1} color="secondary">
        {headsignText(language, trip)}
      </Text>
      <FromToStops from={withCode(from, trip.origin_stop_code)} to={withCode(to, trip.dest_stop_code)} />
      <Text variant="caption" color="secondary">
        {t('transit.stopsBetween', { count: trip.stops_between })}
      </Text>
      {walk('transit.walkToStop', trip.origin_walk_km, trip.origin_stop_lat, trip.origin_stop_lon)}
      {walk('transit.walkFromStop', trip.dest_walk_km, trip.dest_stop_lat, trip.dest_stop_lon)}
      {trip.route_id ? (
        <>
          {isUnderway ? (
            <TripInProgress onCancel={onCancel} />
          ) : (
            <View style={styles.actions}>
              <Disclosure label={t('transit.viewStopsAndTrack')} isOpen={isOpen} onPress={onToggle} />
              <TextLink onPress={onStart} style={styles.start}>
                🚀 {t('transit.startTrip')}
              </TextLink>
            </View>
          )}
          {isOpen || isUnderway ? (
            <RouteStopsDetail routeId={trip.route_id} fromStopId={trip.origin_stop_id} toStopId={trip.dest_stop_id} />
          ) : null}
        </>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.xs },
  times: { fontWeight: '700' },
  walk: { fontSize: 14, paddingVertical: 6 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: spacing.md },
  start: { fontWeight: '700' },
});
