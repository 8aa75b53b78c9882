/*
 * Leads to a flight in three steps on one screen: departure airport, arrival airport, flight. One
 * request brings the flights of the date, and the steps only filter that list. The two chosen
 * airports are the whole state of the path, and choices() works out from them which rows to show.
 * Choosing a flight goes back to the AddTicket form with its number.
 */
import { useEffect, useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { errorMessage } from '@/core/api/errorTexts';
import type { ActiveFlight } from '@/core/api/records/rooms';
import { ticketsApi } from '@/core/api/ticketsApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import type { ScreenProps } from '@/core/navigation/routes';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { EmptyState } from '@/core/ui/EmptyState';
import { Loading } from '@/core/ui/Loading';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { arrivalsOf, departuresOf, type Airport } from './activeFlights';

/**
 * A row carries its own action, so the list draws all three steps without knowing which one it
 * shows.
 */
interface Choice {
  key: string;
  title: string;
  detail: string;
  choose: () => void;
}

export function FlightBrowserScreen({ navigation, route }: ScreenProps<'FlightBrowser'>) {
  const { t } = useTranslation();
  // The row of steps is mirrored in a right-to-left layout, so the arrow must turn too, to point
  // from departure to arrival.
  const forward = useRightToLeft() ? '←' : '→';
  const { flights, failure } = useActiveFlights(route.params.date);
  const [departure, setDeparture] = useState<Airport | null>(null);
  const [arrival, setArrival] = useState<Airport | null>(null);

  // Empty until the flights have come. Before a departure is chosen the result means nothing, and
  // choices() doesn't read it then.
  const fromHere = flights?.filter(({ departureIata }) => departureIata === departure?.code) ?? [];
  // Takes the setter first and the airport second, so the same mapping serves both airport steps.
  const airportChoice = (choose: (airport: Airport) => void) => (airport: Airport) => ({
    key: airport.code,
    title: airport.city,
    detail: airport.code,
    choose: () => choose(airport),
  });

  // The first airport still missing decides the step: without a departure the rows are departures,
  // with only a departure they are the arrivals of its flights, and with both they are the flights
  // between the two.
  function choices(): Choice[] {
    if (!departure) return departuresOf(flights ?? []).map(airportChoice(setDeparture));
    if (!arrival) return arrivalsOf(fromHere).map(airportChoice(setArrival));
    return fromHere
      .filter(({ arrivalIata }) => arrivalIata === arrival.code)
      .map(({ flightNumber, airlineName }) => ({
        key: flightNumber,
        title: flightNumber,
        detail: airlineName ?? '',
        // Back to the form that is open below this screen, with all it holds.
        choose: () => navigation.popTo('AddTicket', { selectedFlightNumber: flightNumber }, { merge: true }),
      }));
  }

  // The failure is tested first: flights is undefined after a failure too, and would show as
  // loading without end. An empty list is a real answer and gets a text of its own.
  return (
    <Screen>
      <Text color="secondary" variant="subtitle" style={styles.intro}>
        {t('flightBrowser.intro')}
      </Text>
      {departure ? (
        <View style={styles.path}>
          <Text
            color="link"
            accessibilityRole="button"
            style={styles.step}
            onPress={() => {
              // The arrival must go as well. Otherwise the next departure would skip its arrival
              // step and be paired with an airport it may have no flight to.
              setDeparture(null);
              setArrival(null);
            }}
          >
            {departure.city}
          </Text>
          {arrival ? (
            <>
              <Text color="secondary">{forward}</Text>
              <Text color="link" accessibilityRole="button" style={styles.step} onPress={() => setArrival(null)}>
                {arrival.city}
              </Text>
            </>
          ) : null}
        </View>
      ) : null}
      {failure ? (
        <Text color="danger" accessibilityRole="alert" style={styles.failure}>
          {errorMessage(failure, t('flightBrowser.errorLoad'))}
        </Text>
      ) : !flights ? (
        <Loading />
      ) : flights.length === 0 ? (
        <EmptyState icon="🛫" text={t('flightBrowser.empty')} />
      ) : (
        <FlatList
          data={choices()}
          keyExtractor={({ key }) => key}
          renderItem={({ item }) => <ChoiceRow {...item} />}
          contentContainerStyle={styles.list}
        />
      )}
    </Screen>
  );
}

/**
 * Keeps flights and failure in one object, so a new answer replaces the old one whole and a
 * success also removes an earlier failure. Without a token nothing is asked.
 */
function useActiveFlights(date: string) {
  const { token } = useAuth();
  const beginRequest = useLatestRequest();
  const [answer, setAnswer] = useState<{ flights?: ActiveFlight[]; failure?: unknown }>({});
  useEffect(() => {
    if (!token) return;
    const isLatest = beginRequest();
    // An answer that is no longer the latest is dropped, so a slow reply can't overwrite the
    // flights of a newer request.
    const keep = (given: typeof answer) => isLatest() && setAnswer(given);
    ticketsApi.activeFlights(token, date).then(keep, (failure: unknown) => keep({ failure }));
  }, [token, date, beginRequest]);
  return answer;
}

function ChoiceRow({ title, detail, choose }: Omit<Choice, 'key'>) {
  const { colors } = useTheme();
  return (
    <Pressable
      accessibilityRole="button"
      onPress={choose}
      style={({ pressed }) => [
        styles.row,
        { backgroundColor: colors.surface, borderColor: colors.border },
        pressed && styles.pressed,
      ]}
    >
      <Text style={styles.title}>{title}</Text>
      <Text variant="subtitle" color="secondary">
        {detail}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  intro: { padding: spacing.md },
  path: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingHorizontal: spacing.md },
  step: { paddingVertical: spacing.sm, fontWeight: '600' },
  failure: { padding: spacing.md, textAlign: 'center' },
  list: { padding: spacing.md, gap: spacing.sm },
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing.md,
    paddingHorizontal: spacing.md,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  pressed: { opacity: 0.7 },
  title: { flexShrink: 1, fontWeight: '700' },
});
