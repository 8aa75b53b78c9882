/*
 * Searches stops by what is typed, without regard to the chosen city, and passes the picked one on
 * at once. Unlike StationField it shows no preview of the lines.
 */
import { useState } from 'react';
import type { TransitCity } from '../records';
import { transitApi } from '../transitApi';
import { useTypedSearch } from '@/core/hooks/useTypedSearch';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import type { GeoPoint, TransitLocation } from '../types';
import { numberedLocation } from './locations';
import { ResultField } from './ResultField';

interface StationNumberFieldProps {
  /** Of stations with like numbers, the nearest to this come first. */
  near: GeoPoint | null;
  /**
   * Goes into the making of each result's location; may still be undefined while the cities load.
   */
  cities: readonly TransitCity[] | undefined;
  onSelect: (location: TransitLocation) => void;
}

const LIMIT = 8;

/** The number on the sign of a stop, in any city. */
export function StationNumberField({ near, cities, onSelect }: StationNumberFieldProps) {
  const { t, language } = useTranslation();
  const [text, setText] = useState('');
  // `about` names what the answer depends on besides the text. It lists the coordinates and not
  // `near` itself, so a new object for the same point gives equal values.
  const found = useTypedSearch(
    text.trim(),
    async (token, typed) => (await transitApi.searchStops(token, typed, LIMIT, near ?? undefined)).stops,
    { about: [near?.lat, near?.lon] },
  );
  return (
    <>
      <Text variant="caption" color="secondary">
        {t('transit.codeSectionLabel')}
      </Text>
      <ResultField
        placeholder={t('transit.codePlaceholder')}
        value={text}
        onChangeText={setText}
        results={found.rows.map((stop) => numberedLocation(stop, cities, language))}
        search={found}
        onSelect={(stop) => {
          // Empties the field, which also ends the search behind it and takes its results away.
          setText('');
          onSelect(stop);
        }}
      />
    </>
  );
}
