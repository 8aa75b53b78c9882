import { StyleSheet, View } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { useSigns } from '../parts/signs';
import { Waiting } from '../parts/Waiting';
import type { GeoPoint } from '../types';
import { DirectTripRow } from './DirectTripRow';
import { ItineraryDetail } from './ItineraryDetail';
import { ItineraryRow } from './ItineraryRow';
import { SearchLinks, type SearchActions } from './TripActions';
import type { Journeys } from './useJourneys';

interface JourneyResultsProps extends SearchActions {
  journeys: Journeys;
  origin: GeoPoint;
  destination: GeoPoint;
}

/** How to get there. */
export function JourneyResults({ journeys, origin, destination, ...actions }: JourneyResultsProps) {
  const { direct, hasNoDirectTrip, openRide, underway, show } = journeys;

  if (hasNoDirectTrip) {
    return <WithChanges journeys={journeys} origin={origin} destination={destination} {...actions} />;
  }
  if (!direct.data) return <Waiting />;
  return (
    <>
      <SearchLinks {...actions} />
      {direct.data.trips.map((trip, index) => (
        <DirectTripRow
          key={index}
          trip={trip}
          isOpen={openRide === index}
          isUnderway={underway === index}
          onToggle={() => show({ openRide: openRide === index ? null : index })}
          onStart={() => show({ openRide: index, underway: index })}
          onCancel={() => show({ underway: null })}
        />
      ))}
    </>
  );
}

function WithChanges({ journeys, origin, destination, ...actions }: JourneyResultsProps) {
  const { t } = useTranslation();
  const { backward } = useSigns();
  const { direct, withChanges, chosenItinerary, canChooseAgain, openRide, underway, show } = journeys;
  const { data: itineraries, failure } = withChanges;

  async function retry(): Promise<void> {
    await Promise.all([direct.reload(), withChanges.reload()]);
  }

  // "None found" would be a guess where nobody could look.
  if (!itineraries && failure) {
    return <LoadFailure compact failure={failure} fallback={t('transit.errorLoad')} onRetry={retry} />;
  }
  const chosen = chosenItinerary === null ? undefined : itineraries?.[chosenItinerary];
  return (
    <>
      {direct.data ? <Text color="secondary">{t('transit.noDirectTrip')}</Text> : null}
      {!itineraries ? (
        <Waiting />
      ) : chosen ? (
        <>
          <View style={styles.head}>
            {canChooseAgain ? (
              <TextLink onPress={() => show({ chosenItinerary: null, openRide: null })}>
                {backward} {t('transit.chooseAnotherItinerary')}
              </TextLink>
            ) : null}
            <SearchLinks {...actions} />
          </View>
          <ItineraryDetail
            itinerary={chosen}
            origin={origin}
            destination={destination}
            openRide={openRide}
            isUnderway={underway === chosenItinerary}
            onOpenRide={(ride) => show({ openRide: ride })}
            onStart={(firstRide) => show({ openRide: firstRide, underway: chosenItinerary })}
            onCancel={() => show({ underway: null })}
          />
        </>
      ) : itineraries.length > 0 ? (
        <>
          <Text accessibilityRole="header" style={styles.title}>
            {t('transit.chooseItineraryTitle')}
          </Text>
          {itineraries.map((itinerary, index) => (
            <ItineraryRow key={index} itinerary={itinerary} onChoose={() => show({ chosenItinerary: index })} />
          ))}
        </>
      ) : (
        <Text>{t('transit.noItinerary')}</Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: spacing.md },
  title: { fontWeight: '600' },
});
