import { usePreventRemove } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { TransitCity } from './records';
import { transitApi } from './transitApi';
import { isolated } from '@/core/format/direction';
import { useClock } from '@/core/hooks/useClock';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useFromPhone } from '@/core/hooks/useFromPhone';
import type { ScreenProps } from '@/core/navigation/routes';
import { getTrainPreference, setTrainPreference } from '@/core/preferences/devicePreferences';
import { ErrorLine } from '@/core/ui/ErrorLine';
import { FormPage } from '@/core/ui/FormPage';
import { Section } from '@/core/ui/Section';
import { SwitchRow } from '@/core/ui/fields/SwitchRow';
import { Text } from '@/core/ui/Text';
import { isoToDdmmyyyy } from '@/core/format/dates';
import { useTranslation } from '@/i18n';
import { DeparturesCard } from './departures/DeparturesCard';
import { useDepartures } from './departures/useDepartures';
import { DepartureTimeCard } from './DepartureTimeCard';
import { RouteSearchCard } from './lines/RouteSearchCard';
import { ChosenLine } from './parts/ChosenLine';
import { HorizonWarning } from './parts/HorizonWarning';
import { LocationPicker } from './picker/LocationPicker';
import { JourneyResults } from './trips/JourneyResults';
import { useJourneys } from './trips/useJourneys';
import { isElsewhere } from './rules/times';
import { useHorizon } from './useHorizon';
import { useTransitSearch } from './useTransitSearch';

/** Public transport: from where, when, to where; what leaves here; and any line by its number. */
export function TransitScreen({ navigation }: ScreenProps<'Transit'>) {
  const { t } = useTranslation();
  const search = useTransitSearch();
  const { origin, destination, departureAt } = search;
  const [trainsAllowed, setTrainsAllowed] = useFromPhone(true, getTrainPreference);
  /** On this phone for good. */
  function allowTrains(allowed: boolean): void {
    setTrainsAllowed(allowed);
    setTrainPreference(allowed).catch(() => {});
  }
  const [originCity, setOriginCity] = useState<TransitCity | null>(null);
  const [destinationCity, setDestinationCity] = useState<TransitCity | null>(null);

  const cities = useLoaded(['transit cities'], async (token) => (await transitApi.citiesAll(token)).cities, {
    onFocus: false,
    staysHeld: true,
  });
  const departures = useDepartures(search);
  const isAway = useClock(() => isElsewhere(departureAt));
  const journeys = useJourneys({ origin, destination, departureAt, trainsAllowed });
  const horizon = useHorizon(departureAt, [departures.departures.data, journeys.direct.data]);

  const stepBack =
    journeys.underway !== null
      ? () => journeys.show({ underway: null })
      : journeys.canChooseAgain
        ? () => journeys.show({ chosenItinerary: null, openRide: null })
        : destination
          ? () => search.setDestination(null)
          : origin
            ? () => search.setOrigin(null)
            : null;
  usePreventRemove(stepBack !== null, ({ data: { action } }) => {
    // Only a step back is taken here: signing out or changing the account takes the whole stack.
    if (action.type === 'GO_BACK' || action.type === 'POP') stepBack?.();
    else navigation.dispatch(action);
  });

  return (
    <FormPage>
      <DataStatus />
      {isAway ? (
        <Text variant="caption" color="secondary" style={styles.status}>
          🕒 {t('transit.networkTime')}
        </Text>
      ) : null}
      <Section title={t('transit.originLabel')}>
        {origin ? (
          <>
            <ChosenLine lines={3} onChange={() => search.setOrigin(null)}>
              📍 {isolated(origin.label)}
            </ChosenLine>
            {search.isFromDevice ? (
              <Text variant="caption" color="secondary">
                {t('transit.walkRadiusHint')}
              </Text>
            ) : null}
          </>
        ) : (
          <LocationPicker
            cities={cities}
            city={originCity}
            onCityChange={setOriginCity}
            near={null}
            onSelect={search.setOrigin}
            onUseLocation={() => void search.locate()}
            locating={search.isLocating}
          />
        )}
      </Section>
      {origin ? (
        <>
          <DepartureTimeCard value={departureAt} onChange={search.setDepartureAt} />
          {horizon ? <HorizonWarning date={horizon} /> : null}
          <SwitchRow title={`🚆 ${t('transit.includeTrain')}`} value={trainsAllowed} onChange={allowTrains} />
        </>
      ) : null}
      <ErrorLine error={search.locationError && t(search.locationError)} />
      <Section title={t('transit.destinationLabel')}>
        {destination ? (
          <ChosenLine lines={3} onChange={() => search.setDestination(null)}>
            🏁 {isolated(destination.label)}
          </ChosenLine>
        ) : (
          <LocationPicker
            cities={cities}
            city={destinationCity}
            onCityChange={setDestinationCity}
            near={origin}
            onSelect={search.setDestination}
          />
        )}
        {destination && !origin ? (
          <Text variant="caption" color="secondary">
            {t(search.isLocating ? 'transit.locatingForDestination' : 'transit.needOriginForDestination')}
          </Text>
        ) : null}
        {destination && origin ? (
          <JourneyResults
            journeys={journeys}
            origin={origin}
            destination={destination}
            onChangeDestination={() => search.setDestination(null)}
            onNewSearch={search.startAnew}
          />
        ) : null}
      </Section>
      {origin ? <DeparturesCard {...departures} cities={cities.data} /> : null}
      <RouteSearchCard departureAt={departureAt} />
    </FormPage>
  );
}

/** How old the timetable is. */
function DataStatus() {
  const { t } = useTranslation();
  const { data: day } = useLoaded(
    ['transit status'],
    async (token) => (await transitApi.getStatus(token)).lastImportDate ?? null,
    { onFocus: false },
  );
  // The service names the day of an import in UTC.
  const isToday = useClock((now) => day === now.toISOString().slice(0, 10));
  if (!day) return null;
  return (
    <Text variant="caption" color="secondary" style={styles.status}>
      {isToday ? t('transit.syncUpToDate') : t('transit.syncLastDate', { date: isoToDdmmyyyy(day) })}
    </Text>
  );
}

const styles = StyleSheet.create({ status: { textAlign: 'center' } });
