import { useEffect, useState, useSyncExternalStore } from 'react';
import { roomDiscoveryApi } from '@/core/api/roomDiscoveryApi';
import { geocode } from '@/core/api/geocode';
import { accountSession } from '@/core/auth/accountSession';
import { systemClock } from '@/platform/clock';
import { position } from '@/platform/phone/position';
import type { Coordinates } from '@/platform/phone/position.types';
import { createNearbySearch } from './nearbySearch';

/** A renewed session goes on with the scan. */
const currentToken = () => accountSession.getSnapshot().token ?? '';

/** The phone's own map knows places without the service, but not every phone has one. */
async function findPlace(place: string): Promise<Coordinates | null> {
  const known = await position.find?.(place).catch(() => null);
  if (known) return known;
  const [found] = (await geocode(currentToken(), place, 1)).places;
  return found ? { latitude: found.lat, longitude: found.lon } : null;
}

export function useNearbySearch() {
  const [search] = useState(() =>
    createNearbySearch({
      clock: systemClock,
      position,
      findPlace,
      findRooms: async ({ latitude, longitude }, radiusKm, day) =>
        (await roomDiscoveryApi.nearby(currentToken(), latitude, longitude, radiusKm, day)).rooms,
    }),
  );
  useEffect(() => search.open(), [search]);
  return { search, state: useSyncExternalStore(search.subscribe, search.getState) };
}
