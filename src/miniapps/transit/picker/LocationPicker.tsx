/*
 * Lets the user choose a place in steps: first a city, then its centre, a category, a street or a
 * station in it. The stop number field stands outside these steps and works with or without a
 * city. Every way ends in the same `onSelect`, while the city itself goes to the parent through
 * `onCityChange`.
 */
import { useState } from 'react';
import type { TransitCity } from '../records';
import type { Loaded } from '@/core/hooks/useLoaded';
import { Button } from '@/core/ui/Button';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { ChosenLine } from '../parts/ChosenLine';
import { cityLocation, findCities } from '../rules/cities';
import { pickCityText } from '../rules/names';
import type { GeoPoint, TransitLocation } from '../types';
import { CategoryChips } from './CategoryChips';
import { ResultField } from './ResultField';
import { StationField } from './StationField';
import { StationNumberField } from './StationNumberField';
import { StreetField } from './StreetField';

interface LocationPickerProps {
  cities: Loaded<TransitCity[]>;
  /** The chosen city, which the screen keeps for the next time the picker is shown. */
  city: TransitCity | null;
  /**
   * Called with null to choose again. That unmounts the old city's fields along with their typed
   * text; the stop number field keeps its place and its text.
   */
  onCityChange: (city: TransitCity | null) => void;
  /**
   * Passed on to the stop number field alone; the other fields go by the city.
   */
  near: GeoPoint | null;
  onSelect: (location: TransitLocation) => void;
  /** Offers the phone's position, where that makes sense. */
  onUseLocation?: () => void;
  /**
   * Swaps the button's label and shows it as loading; without `onUseLocation` it has no effect.
   */
  locating?: boolean;
}

/** First the city, then what is in it; or a station's number right away. */
export function LocationPicker(props: LocationPickerProps) {
  const { cities, city, onCityChange, near, onSelect, onUseLocation, locating = false } = props;
  const { t, language } = useTranslation();
  return (
    <>
      {onUseLocation ? (
        <Button
          label={t(locating ? 'transit.locating' : 'transit.useMyLocation')}
          loading={locating}
          onPress={onUseLocation}
        />
      ) : null}
      {city ? (
        <>
          <ChosenLine onChange={() => onCityChange(null)}>
            {t('transit.cityLabel')}: {pickCityText(language, city)}
          </ChosenLine>
          <TextLink onPress={() => onSelect(cityLocation(city, language))}>
            {t('transit.useCityCenter', { city: pickCityText(language, city) })}
          </TextLink>
          <CategoryChips city={city} onSelect={onSelect} />
          <StreetField city={city} onSelect={onSelect} />
          <StationField city={city} cities={cities.data} onSelect={onSelect} />
        </>
      ) : (
        <CityField cities={cities} onPick={onCityChange} />
      )}
      <StationNumberField near={near} cities={cities.data} onSelect={onSelect} />
    </>
  );
}

/**
 * Filters the cities already loaded, without a request per keystroke. ResultField expects a
 * search, so one is made up here: it counts as searching until the cities are there, which keeps
 * "no results" from showing during loading or beside the load failure.
 */
function CityField({ cities, onPick }: { cities: Loaded<TransitCity[]>; onPick: (city: TransitCity) => void }) {
  const { t, language } = useTranslation();
  const [text, setText] = useState('');
  const rows = findCities(cities.data ?? [], text, language);
  // Runs parallel to `rows`: a picked location is looked up here by identity, and its index gives
  // the city. The picked object must therefore be one of these and not a copy. ResultField's
  // shortened list still holds the same objects.
  const locations = rows.map((city) => cityLocation(city, language));
  return (
    <>
      <ResultField
        placeholder={t('transit.cityPlaceholder')}
        value={text}
        onChangeText={setText}
        results={locations}
        search={{ rows, failed: false, isSearching: !cities.data }}
        onSelect={(location) => onPick(rows[locations.indexOf(location)]!)}
      />
      {cities.failure && !cities.data ? (
        <LoadFailure compact message={t('transit.errorLoad')} onRetry={cities.reload} />
      ) : null}
    </>
  );
}
