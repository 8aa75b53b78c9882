import { useState } from 'react';
import type { StopDeparture, TimetableHorizon, TransitRoute, TransitStop } from '../records';
import { transitApi } from '../transitApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { GeoPoint } from '../types';

const NEARBY_KM = 1.5;
const NEARBY_STOPS = 20;
const DEPARTURES = 20;

interface StopTimetable extends TimetableHorizon {
  /** None where no stop is known at all. */
  stop: TransitStop | null;
  departures: StopDeparture[];
  lines: TransitRoute[];
}

interface DeparturesSearch {
  origin: GeoPoint | null;
  /** Around the phone's own position there may be a better stop than the nearest. */
  isFromDevice: boolean;
  departureAt: number;
}

/** What leaves from the stop nearest the origin, or from another one nearby that the rider prefers. */
export function useDepartures({ origin, isFromDevice, departureAt }: DeparturesSearch) {
  const place = origin && ([origin.lat, origin.lon] as const);
  const nearby = useLoaded(
    place && isFromDevice ? ['transit stops nearby', ...place] : null,
    async (token) => (await transitApi.stopsNear(token, ...place!, NEARBY_KM, NEARBY_STOPS)).stops,
    { onFocus: false },
  );

  const [preferred, setPreferred] = useState<{ origin: GeoPoint | null; stop: TransitStop } | null>(null);
  const chosen = preferred?.origin === origin ? preferred.stop : null;

  const departures = useLoaded<StopTimetable>(
    place && ['transit departures', ...place, chosen?.stop_id, departureAt],
    async (token) => {
      const stop = chosen ?? (await transitApi.nearestStops(token, ...place!, 1)).stops[0];
      if (!stop) return { stop: null, departures: [], lines: [] };
      const [timetable, { routes }] = await Promise.all([
        transitApi.departures(token, stop.stop_id, DEPARTURES, departureAt),
        transitApi.stopRoutes(token, stop.stop_id),
      ]);
      return { ...timetable, stop, lines: routes };
    },
  );

  return {
    nearbyStops: nearby.data ?? [],
    departures,
    stop: chosen ?? departures.data?.stop ?? null,
    chooseStop: (stop: TransitStop) => setPreferred({ origin, stop }),
  };
}
