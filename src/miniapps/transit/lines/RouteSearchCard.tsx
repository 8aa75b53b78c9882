import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RouteScheduleTrip, TransitRoute, TransitStop } from '../records';
import { transitApi } from '../transitApi';
import { useLoaded, type Loaded } from '@/core/hooks/useLoaded';
import { useTypedSearch } from '@/core/hooks/useTypedSearch';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Section } from '@/core/ui/Section';
import { Suggestions } from '@/core/ui/fields/Suggestions';
import { Text } from '@/core/ui/Text';
import { TextField } from '@/core/ui/fields/TextField';
import { useTranslation } from '@/i18n';
import { ChosenLine } from '../parts/ChosenLine';
import { Disclosure } from '../parts/Disclosure';
import { HorizonWarning } from '../parts/HorizonWarning';
import { lineEnds, vehicleIcon } from '../rules/names';
import { SearchNote } from '../parts/SearchNote';
import { TimetableRow } from '../parts/TimetableRow';
import { useHorizon } from '../useHorizon';
import { Waiting } from '../parts/Waiting';
import { StopSequenceList } from './StopSequenceList';

const ASKED_LINES = 15;
const SHOWN_LINES = 10;
const TRIPS = 10;

const endsOf = ({ from_city, to_city }: TransitRoute) => (from_city && to_city ? ` ${lineEnds(from_city, to_city)}` : '');

/** Finds a line by its number, wherever it runs. */
export function RouteSearchCard({ departureAt }: { departureAt: number }) {
  const { t } = useTranslation();
  const [query, setQuery] = useState('');
  const [line, setLine] = useState<TransitRoute | null>(null);
  const found = useTypedSearch(line ? null : query.trim(), async (token, typed) =>
    (await transitApi.searchRoutes(token, typed, ASKED_LINES)).routes.slice(0, SHOWN_LINES),
  );

  const routeId = line?.route_id;
  const schedule = useLoaded(routeId === undefined ? null : ['transit schedule', routeId, departureAt], (token) =>
    transitApi.routeSchedule(token, routeId!, TRIPS, departureAt),
  );
  const stops = useLoaded(
    routeId === undefined ? null : ['transit stops of a line', routeId],
    async (token) => (await transitApi.routeStops(token, routeId!)).stops,
    { onFocus: false },
  );
  const horizon = useHorizon(departureAt, [schedule.data]);

  function changeLine(): void {
    setLine(null);
    setQuery('');
  }

  return (
    <Section title={t('transit.routeSearchLabel')}>
      {line ? (
        <>
          <ChosenLine onChange={changeLine}>
            {vehicleIcon(line.route_type)} {line.short_name || '-'}
            {endsOf(line)}
          </ChosenLine>
          <Text accessibilityRole="header" style={styles.heading}>
            {t('transit.routeScheduleTitle')}
          </Text>
          {schedule.data ? (
            <Timetable trips={schedule.data.trips} horizon={horizon} />
          ) : schedule.failure ? (
            <LoadFailure compact message={t('transit.errorLoad')} onRetry={schedule.reload} />
          ) : (
            <Waiting />
          )}
          <AllStops key={`${line.route_id} ${departureAt}`} stops={stops} />
        </>
      ) : (
        <View style={styles.search}>
          <TextField
            placeholder={t('transit.routeSearchPlaceholder')}
            value={query}
            onChangeText={setQuery}
            autoCorrect={false}
          />
          <Suggestions
            rows={found.rows}
            describe={(row) => ({
              icon: vehicleIcon(row.route_type),
              title: `${row.short_name || '-'}${endsOf(row)}`,
              detail: row.agency_name,
            })}
            onPick={setLine}
          />
          <SearchNote search={found} isAsked={query.trim() !== ''} />
        </View>
      )}
    </Section>
  );
}

function Timetable({ trips, horizon }: { trips: readonly RouteScheduleTrip[]; horizon: string | null }) {
  const { t } = useTranslation();
  if (trips.length > 0) {
    return (
      <View>
        {trips.map((trip) => (
          <TimetableRow key={trip.trip_pk} departure={trip} />
        ))}
      </View>
    );
  }
  if (horizon) return <HorizonWarning date={horizon} />;
  return <Text color="secondary">{t('transit.noDepartures')}</Text>;
}

function AllStops({ stops }: { stops: Loaded<TransitStop[]> }) {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  const { data, failure, reload } = stops;
  return (
    <View>
      <Disclosure
        label={t('transit.routeStopsTitle', { count: data?.length ?? 0 })}
        isOpen={isOpen}
        onPress={() => setIsOpen(!isOpen)}
      />
      {!isOpen ? null : data ? (
        <StopSequenceList stops={data} />
      ) : failure ? (
        <LoadFailure compact message={t('transit.routeStopsError')} onRetry={reload} />
      ) : (
        <Waiting />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { fontWeight: '600' },
  search: { gap: 4 },
});
