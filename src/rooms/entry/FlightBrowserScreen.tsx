import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ticketsApi } from '@/core/api/ticketsApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Forward } from '@/core/ui/Forward';
import { ListPage } from '@/core/ui/ListPage';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { arrivalsOf, departuresOf, type Airport } from './activeFlights';

interface Choice {
  key: string;
  title: string;
  detail: string;
  choose: () => void;
}

export function FlightBrowserScreen({ navigation, route }: ScreenProps<'FlightBrowser'>) {
  const { t } = useTranslation();
  const { date } = route.params;
  const loaded = useLoaded(['active-flights', date], async (token) => {
    return (await ticketsApi.activeFlights(token, date)).flights;
  });
  const flights = loaded.data;
  const [departure, setDeparture] = useState<Airport | null>(null);
  const [arrival, setArrival] = useState<Airport | null>(null);

  const fromHere = flights?.filter(({ departureIata }) => departureIata === departure?.code) ?? [];
  const airportChoice = (choose: (airport: Airport) => void) => (airport: Airport) => ({
    key: airport.code,
    title: airport.city,
    detail: airport.code,
    choose: () => choose(airport),
  });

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

  return (
    <ListPage
      // Each step is a page of its own: it begins at its top.
      key={`${departure?.code} ${arrival?.code}`}
      loaded={loaded}
      rows={flights && choices()}
      keyOf={({ key }) => key}
      renderRow={({ title, detail, choose }) => (
        <ListRow title={title} end={<Text color="secondary">{detail}</Text>} onPress={choose} />
      )}
      failureText={t('flightBrowser.errorLoad')}
      empty={{ icon: '🛫', text: t('flightBrowser.empty') }}
      above={
        <>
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
                  setDeparture(null);
                  setArrival(null);
                }}
              >
                {departure.city}
              </Text>
              {arrival ? (
                <>
                  <Forward arrow />
                  <Text color="link" accessibilityRole="button" style={styles.step} onPress={() => setArrival(null)}>
                    {arrival.city}
                  </Text>
                </>
              ) : null}
            </View>
          ) : null}
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  intro: { padding: spacing.md, paddingBottom: 0 },
  path: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingHorizontal: spacing.md },
  step: { paddingVertical: spacing.sm, fontWeight: '600' },
});
