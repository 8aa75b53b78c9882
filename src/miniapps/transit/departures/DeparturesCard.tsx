import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TransitCity, TransitRoute, TransitStop } from '../records';
import { isolated } from '@/core/format/direction';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Section } from '@/core/ui/Section';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { LineList } from '../lines/LineList';
import { Chip, ChipRow } from '../parts/Chip';
import { Disclosure } from '../parts/Disclosure';
import { TimetableRow } from '../parts/TimetableRow';
import { Waiting } from '../parts/Waiting';
import { stopName, vehicleIcon } from '../rules/names';
import { nearestCityLabel } from '../rules/places';
import type { useDepartures } from './useDepartures';

interface DeparturesCardProps extends ReturnType<typeof useDepartures> {
  cities: readonly TransitCity[] | undefined;
}

/** All that leaves near the origin, wherever it goes. */
export function DeparturesCard({ nearbyStops, departures, stop, chooseStop, cities }: DeparturesCardProps) {
  const { t, language } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  const { data, failure, reload } = departures;

  return (
    <Section>
      <Disclosure
        label={t('transit.departuresTitle')}
        isOpen={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.title}
      />
      <Text variant="caption" color="secondary">
        {t('transit.departuresHint')}
      </Text>
      {failure && !data ? (
        <LoadFailure compact failure={failure} fallback={t('transit.errorLoad')} onRetry={reload} />
      ) : null}
      {isOpen ? (
        <>
          {nearbyStops.length > 1 ? (
            <>
              <Text variant="caption" color="secondary">
                {t('transit.nearbyStopsHint', { count: nearbyStops.length })}
              </Text>
              <ChipRow>
                {nearbyStops.map((one) => (
                  <Chip
                    key={one.stop_id}
                    label={stopName(language, one)}
                    detail={`${(one.distance_km ?? 0).toFixed(2)} km`}
                    selected={one.stop_id === stop?.stop_id}
                    onPress={() => chooseStop(one)}
                  />
                ))}
              </ChipRow>
            </>
          ) : null}
          {stop ? <StopLine stop={stop} cities={cities} /> : null}
          {data ? (
            <>
              {stop && data.lines.length > 0 ? (
                <ServingLines key={stop.stop_id} stop={stop} lines={data.lines} cities={cities} />
              ) : null}
              {data.departures.length === 0 ? <Text color="secondary">{t('transit.noDepartures')}</Text> : null}
              <View>
                {data.departures.map((departure, index) => (
                  <TimetableRow key={index} departure={departure}>
                    <Text aria-hidden>{vehicleIcon(departure.route_type)}</Text>
                    <Text style={styles.number}>{departure.route_short_name || '-'}</Text>
                  </TimetableRow>
                ))}
              </View>
            </>
          ) : failure ? null : (
            <Waiting />
          )}
        </>
      ) : null}
    </Section>
  );
}

function StopLine({ stop, cities }: { stop: TransitStop; cities: DeparturesCardProps['cities'] }) {
  const { t, language } = useTranslation();
  const code = stop.code ? ` (#${stop.code})` : '';
  const city = nearestCityLabel(stop.lat, stop.lon, cities, language);
  return (
    <Text style={styles.stop}>
      {t('transit.viaStop', { stop: isolated(stopName(language, stop)) })}
      {code}
      {city ? `, ${isolated(city)}` : ''}
    </Text>
  );
}

interface ServingLinesProps {
  stop: TransitStop;
  lines: readonly TransitRoute[];
  cities: DeparturesCardProps['cities'];
}

function ServingLines({ stop, lines, cities }: ServingLinesProps) {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View>
      <Disclosure
        label={t('transit.linesServingStop', { count: lines.length })}
        isOpen={isOpen}
        onPress={() => setIsOpen(!isOpen)}
      />
      {isOpen ? <LineList lines={lines} stopId={stop.stop_id} cities={cities} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 17, fontWeight: '600' },
  stop: { fontSize: 15, fontWeight: '600' },
  number: { minWidth: 40, fontWeight: '700' },
});
