import { useEffect, useEffectEvent, useState } from 'react';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import { clearTransitSearch, loadTransitSearch, saveTransitSearch } from '@/core/preferences/devicePreferences';
import { useTranslation, type TextKey } from '@/i18n';
import { position } from '@/platform/phone/position';
import { defaultDepartureTime } from './rules/departureTime';
import type { TransitLocation, TransitSavedSearch } from './types';

interface Search {
  origin: TransitLocation | null;
  /** The origin is where the phone was. */
  isFromDevice: boolean;
  destination: TransitLocation | null;
  /** Milliseconds since the epoch. */
  departureAt: number;
}

let writing: Promise<unknown> = Promise.resolve();

/** One write after the other, so that the last one stays. */
function keep({ origin, destination, departureAt }: Search): void {
  const write = () =>
    origin || destination
      ? saveTransitSearch({ origin, destination, departureAtMs: departureAt } satisfies TransitSavedSearch)
      : clearTransitSearch();
  writing = writing.then(write).catch(() => {});
}

/** From where to where and when. The last visit's search comes back, and who has only a destination starts where they are. */
export function useTransitSearch() {
  const { t } = useTranslation();
  const beginLocating = useLatestRequest();
  const [search, setSearch] = useState<Search>(() => ({
    origin: null,
    isFromDevice: false,
    destination: null,
    departureAt: defaultDepartureTime(Date.now()),
  }));
  const [isRestored, setIsRestored] = useState(false);
  const [isLocating, setIsLocating] = useState(false);
  const [locationError, setLocationError] = useState<TextKey | null>(null);

  async function locate(): Promise<void> {
    const isLatest = beginLocating();
    setLocationError(null);
    setIsLocating(true);
    try {
      const isAllowed = await position.askPermission();
      const where = isAllowed && isLatest() ? await position.current() : null;
      if (!isLatest()) return;
      if (where) {
        const origin = { label: t('transit.myLocation'), lat: where.latitude, lon: where.longitude };
        setSearch((now) => ({ ...now, origin, isFromDevice: true }));
      } else {
        setLocationError('transit.errorPermission');
      }
    } catch {
      if (!isLatest()) return;
      setLocationError('transit.errorLocation');
    }
    setIsLocating(false);
  }

  /** A position that comes after the user has chosen is not wanted any more. */
  function stopLocating(): void {
    beginLocating();
    setIsLocating(false);
  }

  const restore = useEffectEvent((saved: TransitSavedSearch | null) => {
    setIsRestored(true);
    if (!saved || search.origin || search.destination) return;
    const { origin, destination, departureAtMs } = saved;
    setSearch({ origin, isFromDevice: false, destination, departureAt: departureAtMs || search.departureAt });
    if (destination && !origin) void locate();
  });
  useEffect(() => {
    loadTransitSearch<TransitSavedSearch>().then(
      (saved) => restore(saved),
      () => restore(null),
    );
  }, []);

  useEffect(() => {
    if (isRestored) keep(search);
  }, [isRestored, search]);

  return {
    ...search,
    isLocating,
    locationError,
    locate,
    setOrigin: (origin: TransitLocation | null) => {
      stopLocating();
      setSearch((now) => ({ ...now, origin, isFromDevice: false }));
    },
    setDestination: (destination: TransitLocation | null) => {
      setSearch((now) => ({ ...now, destination }));
      if (destination && !search.origin) void locate();
    },
    setDepartureAt: (departureAt: number) => setSearch((now) => ({ ...now, departureAt })),
    /** Nothing chosen any more, but for the time. */
    startAnew: () => {
      stopLocating();
      setSearch((now) => ({ ...now, origin: null, isFromDevice: false, destination: null }));
    },
  };
}
