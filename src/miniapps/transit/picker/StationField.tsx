/*
 * Finds a station of the city by name, or from a list of those around its centre. A picked station
 * is first held in `station`, which replaces the field with a preview of its lines; `onSelect` is
 * called once the user confirms there. Typed text takes precedence over the list, and the list
 * comes back when the text is cleared.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { TransitCity, TransitId } from '../records';
import { transitApi } from '../transitApi';
import { isolated } from '@/core/format/direction';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useTypedSearch } from '@/core/hooks/useTypedSearch';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { LineList } from '../lines/LineList';
import { ChosenLine } from '../parts/ChosenLine';
import { Waiting } from '../parts/Waiting';
import type { TransitLocation } from '../types';
import { stationLocation } from './locations';
import { ResultField } from './ResultField';

interface StationFieldProps {
  city: TransitCity;
  cities: readonly TransitCity[] | undefined;
  onSelect: (location: TransitLocation) => void;
}

const FOUND_LIMIT = 12;
/**
 * The list of stations is a circle around the city's centre, capped at CITY_LIMIT; a station
 * farther out can still be searched for by name.
 */
const CITY_RADIUS_KM = 6;
const CITY_LIMIT = 60;

/** A station of the city by its name. A found one first shows which lines serve it. */
export function StationField({ city, cities, onSelect }: StationFieldProps) {
  const { t, language } = useTranslation();
  const [text, setText] = useState('');
  const [listsAll, setListsAll] = useState(false);
  // Picked but not yet confirmed; the parent knows nothing of it so far.
  const [station, setStation] = useState<TransitLocation | null>(null);
  const typed = text.trim();

  // The city goes along as the point to search around.
  const found = useTypedSearch(
    typed,
    async (token, wanted) => (await transitApi.searchStops(token, wanted, FOUND_LIMIT, city)).stops,
  );
  // Does not wait for `listsAll`, so the list may be there by the time it is asked for. The
  // centre's coordinates are in the key because another city needs another list.
  const inCity = useLoaded(
    ['transit stations of a city', city.lat, city.lon],
    async (token) => (await transitApi.stopsNear(token, city.lat, city.lon, CITY_RADIUS_KM, CITY_LIMIT)).stops,
    { onFocus: false },
  );

  // Has to stay below the hooks: React needs them called in the same order on every render, with
  // or without a picked station.
  if (station) {
    return (
      <View>
        <ChosenLine onChange={() => setStation(null)}>🚏 {isolated(station.label)}</ChosenLine>
        {station.stopId === undefined ? null : (
          <StopLinesPreview
            stopId={station.stopId}
            allCities={cities}
            onChoose={() => {
              // Resetting first is harmless to the last call: `station` in this closure still
              // holds the picked one. The field is then empty if the picker stays open.
              setStation(null);
              setText('');
              onSelect(station);
            }}
          />
        )}
      </View>
    );
  }
  // With text "ab" the search results are shown even if the list is open; with no text it is the
  // list, or nothing until it is asked for and loaded.
  const rows = typed ? found.rows : listsAll ? (inCity.data ?? []) : [];
  return (
    <View>
      <ResultField
        placeholder={t('transit.stationPlaceholder')}
        value={text}
        onChangeText={setText}
        results={rows.map((stop) => stationLocation(stop, language))}
        search={found}
        onSelect={setStation}
      />
      {typed ? null : !listsAll ? (
        <TextLink onPress={() => setListsAll(true)}>{t('transit.showAllStations')}</TextLink>
      ) : inCity.data ? (
        <Text variant="caption" color="secondary">
          {t('transit.stationListHint', { count: inCity.data.length })}
        </Text>
      ) : inCity.failure ? (
        <LoadFailure compact message={t('transit.errorLoad')} onRetry={inCity.reload} />
      ) : (
        <Text variant="caption" color="secondary">
          {t('transit.locating')}
        </Text>
      )}
    </View>
  );
}

interface StopLinesPreviewProps {
  stopId: TransitId;
  onChoose: () => void;
  allCities: readonly TransitCity[] | undefined;
}

/**
 * Shows the lines that serve a stop, with a link to confirm it. Both links call the same
 * `onChoose`, so choosing under a line still chooses the station and no particular line.
 */
function StopLinesPreview({ stopId, onChoose, allCities }: StopLinesPreviewProps) {
  const { t } = useTranslation();
  const { data, failure, reload } = useLoaded(
    ['transit lines at a stop', stopId],
    async (token) => (await transitApi.stopRoutes(token, stopId)).routes,
    { onFocus: false },
  );
  // Loaded lines win over a failure. The last link stands outside these cases, so the station can
  // be chosen while its lines are loading, missing or failed.
  return (
    <View>
      {data?.length === 0 ? (
        <Text color="secondary">{t('transit.noLinesAtStop')}</Text>
      ) : data ? (
        <LineList lines={data} stopId={stopId} cities={allCities}>
          <TextLink onPress={onChoose}>✓ {t('transit.chooseThisLine')}</TextLink>
        </LineList>
      ) : failure ? (
        <LoadFailure compact message={t('transit.errorLoad')} onRetry={reload} />
      ) : (
        <Waiting />
      )}
      <TextLink onPress={onChoose}>{t('transit.chooseThisStation')}</TextLink>
    </View>
  );
}
