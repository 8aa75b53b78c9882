/*
 * Offers a chip for each category and searches the city for its stops when one is pressed. The
 * stops found are grouped into clusters, and one stop stands for each cluster. A single place goes
 * straight to `onSelect`; several are listed to pick from, and an empty or failed search leaves a
 * note. `running` locks the chips during a search, while `outcome` holds what is shown afterwards.
 */
import { useState } from 'react';
import type { TransitCity } from '../records';
import { useAuth } from '@/core/auth/useAuth';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import { Suggestions } from '@/core/ui/fields/Suggestions';
import { Text } from '@/core/ui/Text';
import { useTranslation, type TextKey } from '@/i18n';
import { Chip, ChipRow } from '../parts/Chip';
import { stopName } from '../rules/names';
import { clusterStops, representativeOf } from '../rules/places';
import type { TransitLocation } from '../types';
import { findCategoryStops, TRANSIT_CATEGORIES, type TransitCategory } from './categories';

interface CategoryChipsProps {
  city: TransitCity;
  onSelect: (location: TransitLocation) => void;
}

/**
 * Either places or the reason why there are none, never both; the code tells them apart by which
 * key is present.
 */
type Outcome = { rows: readonly TransitLocation[] } | { note: TextKey };

const nothingYet: Outcome = { rows: [] };

/** Places that every city has: its station, its mall. The only one of its kind is taken at once. */
export function CategoryChips({ city, onSelect }: CategoryChipsProps) {
  const { t, language } = useTranslation();
  const { token } = useAuth();
  const beginRequest = useLatestRequest();
  const [running, setRunning] = useState<TextKey | null>(null);
  const [outcome, setOutcome] = useState<Outcome>(nothingYet);

  // Rejects when the request fails; the caller turns that into a note.
  async function search(session: string, category: TransitCategory): Promise<Outcome> {
    const clusters = clusterStops(await findCategoryStops(session, category, city));
    if (clusters.length === 0) return { note: 'transit.categoryEmpty' };
    const places = clusters.map(representativeOf).map((stop) => ({
      label: stopName(language, stop),
      lat: stop.lat,
      lon: stop.lon,
    }));
    // A lone place is never listed, so it goes without the `kind` and `sublabel` that the rows
    // below get for display.
    if (places.length === 1) return { rows: places };
    return { rows: places.map((place) => ({ ...place, kind: 'stop', sublabel: t(category.label) })) };
  }

  async function handleCategoryPress(category: TransitCategory): Promise<void> {
    if (!token) return;
    const isLatest = beginRequest();
    setRunning(category.label);
    // Clears the rows or note of the last category, so they do not stand below the new search.
    setOutcome(nothingYet);
    const found = await search(token, category).catch((): Outcome => ({ note: 'transit.errorLoad' }));
    // An overtaken request leaves at once, because `running` and `outcome` now belong to the newer
    // one.
    if (!isLatest()) return;
    setRunning(null);
    // One row gives `only` and no `others`, and is selected at once. Two rows leave one in
    // `others`, so the list is shown. A note counts as no rows and is stored for display.
    const [only, ...others] = 'rows' in found ? found.rows : [];
    if (only && others.length === 0) onSelect(only);
    else setOutcome(found);
  }

  return (
    <>
      <Text variant="caption" color="secondary">
        {t('transit.categoryHint')}
      </Text>
      <ChipRow>
        {TRANSIT_CATEGORIES.map((category) => (
          <Chip
            key={category.label}
            icon={category.icon}
            label={t(category.label)}
            busy={running === category.label}
            disabled={running !== null}
            onPress={() => void handleCategoryPress(category)}
          />
        ))}
      </ChipRow>
      {running ? <Text color="secondary">⏳ {t('transit.categorySearching')}</Text> : null}
      {'note' in outcome ? (
        <Text color="secondary" accessibilityRole="alert">
          {t(outcome.note)}
        </Text>
      ) : outcome.rows.length > 0 ? (
        <>
          <Text variant="caption" color="secondary">
            {t('transit.categoryPickHint')}
          </Text>
          <Suggestions
            rows={outcome.rows}
            describe={({ label, sublabel }) => ({ icon: '🚏', title: label, detail: sublabel })}
            onPick={(place) => {
              // The list closes before the choice is passed on, so it is gone if the picker stays
              // on the screen.
              setOutcome(nothingYet);
              onSelect(place);
            }}
          />
        </>
      ) : null}
    </>
  );
}
