import { StyleSheet, View } from 'react-native';
import type { ItineraryStep, TransitItinerary } from '../records';
import { isolated, timeSpan } from '@/core/format/direction';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { RouteStopsDetail } from '../lines/RouteStopsDetail';
import { Disclosure } from '../parts/Disclosure';
import { RideLine } from './RideLine';
import { useSigns } from '../parts/signs';
import { groupItinerarySteps, stepIcon } from '../rules/itineraries';
import { withCode } from '../rules/names';
import { formatClockTime, itineraryMinutes } from '../rules/times';
import type { GeoPoint } from '../types';
import { openWalkingDirections } from '../walkingDirections';
import { FromToStops } from './FromToStops';
import { TripInProgress } from './TripActions';

interface ItineraryDetailProps {
  itinerary: TransitItinerary;
  origin: GeoPoint;
  destination: GeoPoint;
  /** The ride whose stops are shown, by its place among the grouped steps. */
  openRide: number | null;
  isUnderway: boolean;
  onOpenRide: (ride: number | null) => void;
  /** Sets out, with the stops of the first ride that has any. */
  onStart: (firstRide: number | null) => void;
  onCancel: () => void;
}

export function ItineraryDetail(props: ItineraryDetailProps) {
  const { itinerary, origin, destination, openRide, isUnderway, onOpenRide, onStart, onCancel } = props;
  const { t } = useTranslation();
  const duration = itineraryMinutes(itinerary);
  const groups = groupItinerarySteps(itinerary.steps);
  const firstRide = groups.findIndex((group) => group.kind === 'transit' && group.step.routeId);

  return (
    <>
      <Text style={styles.title}>
        {t(itinerary.walkOnly ? 'transit.walkOnlyTitle' : 'transit.itineraryWithTransfer', { duration })}
      </Text>
      {itinerary.walkOnly ? (
        <TextLink
          onPress={() => void openWalkingDirections(destination.lat, destination.lon, origin.lat, origin.lon)}
        >
          🗺️ {t('transit.openFullRouteInMaps')}
        </TextLink>
      ) : isUnderway ? (
        <TripInProgress onCancel={onCancel} />
      ) : (
        <Button
          variant="outline"
          label={`🚀 ${t('transit.startTrip')}`}
          onPress={() => onStart(firstRide < 0 ? null : firstRide)}
        />
      )}
      {groups.map((group, index) =>
        group.kind === 'transit' ? (
          <Ride
            key={index}
            step={group.step}
            isOpen={openRide === index}
            onToggle={() => onOpenRide(openRide === index ? null : index)}
          />
        ) : (
          <Walk key={index} steps={group.steps} hasMap={!itinerary.walkOnly} />
        ),
      )}
    </>
  );
}

function Ride({ step, isOpen, onToggle }: { step: ItineraryStep; isOpen: boolean; onToggle: () => void }) {
  const { t } = useTranslation();
  const { onward } = useSigns();
  const { routeId, originStopId, destStopId } = step;
  return (
    <View style={styles.step}>
      <RideLine style={styles.ride}>
        {timeSpan(formatClockTime(step.departureTime), formatClockTime(step.arrivalTime))}
        {stepIcon(step)}
        {step.line || '-'}
      </RideLine>
      {step.headsign ? (
        <Text numberOfLines={1} color="secondary">
          {onward} {isolated(step.headsign)}
        </Text>
      ) : null}
      <FromToStops
        from={withCode(step.departureStop || '?', step.originStopCode)}
        to={withCode(step.arrivalStop || '?', step.destStopCode)}
      />
      {routeId && originStopId ? (
        <>
          <Disclosure label={t('transit.viewStopsAndTrack')} isOpen={isOpen} onPress={onToggle} />
          {isOpen ? <RouteStopsDetail routeId={routeId} fromStopId={originStopId} toStopId={destStopId} /> : null}
        </>
      ) : null}
    </View>
  );
}

function Walk({ steps, hasMap }: { steps: readonly ItineraryStep[]; hasMap: boolean }) {
  const { t } = useTranslation();
  const { startLat, startLon } = steps[0]!;
  const { endLat, endLon } = steps.at(-1)!;
  return (
    <View style={[styles.step, styles.walk]}>
      <Text aria-hidden>🚶</Text>
      <View style={styles.ways}>
        {steps.map(({ instruction, distanceMeters }, index) => (
          <Text key={index} color="secondary" style={styles.way}>
            {instruction
              ? instruction + (typeof distanceMeters === 'number' ? ` (${distanceMeters} m)` : '')
              : t('transit.walkStep', { meters: distanceMeters ?? 0 })}
          </Text>
        ))}
        {hasMap && typeof endLat === 'number' && typeof endLon === 'number' ? (
          <TextLink onPress={() => void openWalkingDirections(endLat, endLon, startLat, startLon)} style={styles.map}>
            🗺️ {t('transit.openInMaps')}
          </TextLink>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontWeight: '700' },
  step: { gap: 2 },
  ride: { fontWeight: '600' },
  walk: { flexDirection: 'row', gap: spacing.sm },
  ways: { flex: 1, minWidth: 0 },
  way: { fontSize: 15 },
  map: { fontSize: 14, paddingVertical: 6 },
});
