/*
 * Looks up a street, address or sight in the chosen city, waiting for a pause in typing before it
 * asks. The place search comes first, and the street geocoder steps in when that finds nothing or
 * fails.
 */
import { useState } from 'react';
import type { TransitCity, TransitPlace } from '../records';
import { transitApi } from '../transitApi';
import { useTypedSearch } from '@/core/hooks/useTypedSearch';
import { useTranslation } from '@/i18n';
import { pickCityText } from '../rules/names';
import type { TransitLocation } from '../types';
import { placeLocation } from './locations';
import { ResultField } from './ResultField';

interface StreetFieldProps {
  city: TransitCity;
  onSelect: (location: TransitLocation) => void;
}

const TYPING_PAUSE_MS = 350;
const SHORTEST_QUERY = 2;
const PLACES = 8;
const STREETS = 5;

/** A street, an address or a sight in the city. */
export function StreetField({ city, onSelect }: StreetFieldProps) {
  const { t, language } = useTranslation();
  const [text, setText] = useState('');
  const typed = text.trim();

  async function find(token: string, wanted: string): Promise<readonly TransitPlace[]> {
    const label = pickCityText(language, city);
    // A failure becomes null here, so it leads to the geocoder just as an empty answer does. An
    // error of the geocoder itself is not caught and makes the whole search fail.
    const known = await transitApi
      .placesSearch(token, `${wanted}, ${label}`, PLACES, city, language)
      .catch(() => null);
    if (known?.places?.length) return known.places;
    return (await transitApi.geocodeStreet(token, wanted, label, STREETS)).places;
  }

  // Below two characters the query is null: "a" asks for nothing, "ab" does. The field then gets
  // no search either, so a single letter does not bring up "no results".
  const found = useTypedSearch(typed.length < SHORTEST_QUERY ? null : typed, find, {
    pauseMs: TYPING_PAUSE_MS,
    about: [language],
  });

  return (
    <ResultField
      placeholder={t('transit.streetPlaceholder')}
      value={text}
      onChangeText={setText}
      results={found.rows.map(placeLocation)}
      search={typed.length < SHORTEST_QUERY ? undefined : found}
      onSelect={(place) => {
        setText('');
        onSelect(place);
      }}
    />
  );
}
