import { useState } from 'react';
import { transitApi } from '../transitApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useTranslation } from '@/i18n';
import type { GeoPoint } from '../types';

interface JourneySearch {
  origin: GeoPoint | null;
  destination: GeoPoint | null;
  departureAt: number;
  trainsAllowed: boolean;
}

/** What the rider has opened and chosen among the answers; each by its place in its list. */
interface View {
  /** Of a direct trip, or of a ride within the chosen itinerary. */
  openRide: number | null;
  chosenItinerary: number | null;
  /** The direct trip or itinerary that the rider has set out on. */
  underway: number | null;
}

const nothingChosen: View = { openRide: null, chosenItinerary: null, underway: null };

const DIRECT_TRIPS = 10;

/** The ways to the destination: direct ones, or else those with changes. What was chosen lasts as long as its search. */
export function useJourneys({ origin, destination, departureAt, trainsAllowed }: JourneySearch) {
  const { language } = useTranslation();
  const ends = origin && destination ? ([origin.lat, origin.lon, destination.lat, destination.lon] as const) : null;
  const question = ends && [...ends, departureAt, trainsAllowed];

  const key = JSON.stringify(question && [...question, language]);
  const [held, setHeld] = useState({ key, ...nothingChosen });
  if (held.key !== key) setHeld({ key, ...nothingChosen });
  const view: View = held.key === key ? held : nothingChosen;

  // What was chosen is known by its place in a list: that stands still for as long as the search. Nor may direct trips
  // that couldn't be found at first take the place of the ride that the rider is on.
  const standing = { onFocus: false, onCall: view.underway !== null };
  const direct = useLoaded(
    question && ['transit direct trips', ...question],
    (token) => transitApi.tripsBetween(token, ...ends!, DIRECT_TRIPS, departureAt, trainsAllowed),
    standing,
  );
  const hasNoDirectTrip = direct.data ? direct.data.trips.length === 0 : direct.failure !== null;
  const withChanges = useLoaded(
    question && hasNoDirectTrip ? ['transit itineraries', ...question, language] : null,
    async (token) =>
      (await transitApi.routeDirections(token, ...ends!, language, departureAt, trainsAllowed)).itineraries,
    standing,
  );

  const itineraries = withChanges.data ?? [];
  const isOnlyOne = itineraries.length === 1;
  return {
    direct,
    hasNoDirectTrip,
    withChanges,
    ...view,
    chosenItinerary: isOnlyOne ? 0 : view.chosenItinerary,
    canChooseAgain: !isOnlyOne && view.chosenItinerary !== null,
    show: (change: Partial<View>) => setHeld({ key, ...view, ...change }),
  };
}

export type Journeys = ReturnType<typeof useJourneys>;
