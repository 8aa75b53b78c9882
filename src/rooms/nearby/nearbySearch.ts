import type { NearbyRoom } from '@/core/api/records/discovery';
import { createStore } from '@/core/store';
import type { TextKey } from '@/i18n';
import type { Clock } from '@/platform/clock';
import type { Coordinates, Position } from '@/platform/phone/position.types';

const SCAN_INTERVAL_MS = 5000;
const SCAN_LENGTH_MS = 30_000;

interface NearbyState {
  rooms: readonly NearbyRoom[] | null;
  isLoading: boolean;
  isScanning: boolean;
  /** What went wrong: the failure's own words come first. */
  error: { text: TextKey; failure?: unknown } | null;
}

export interface NearbyServices {
  clock: Clock;
  position: Pick<Position, 'askPermission' | 'current'>;
  /** Null for a place that nobody knows. */
  findPlace: (place: string) => Promise<Coordinates | null>;
  findRooms: (at: Coordinates, radiusKm: number, day?: string) => Promise<NearbyRoom[]>;
}

/** Looks for rooms once, again and again for a while, or around another place. An older search never takes a newer one's place. */
export function createNearbySearch(services: NearbyServices) {
  const { clock, position, findPlace, findRooms } = services;
  let begun = 0;
  let inView = 0;
  const state = createStore<NearbyState>({ rooms: null, isLoading: false, isScanning: false, error: null });
  let timers: (() => void)[] = [];
  let isOpen = true;

  function show(more: Partial<NearbyState>): void {
    if (isOpen) state.set(more);
  }
  const fail = (text: TextKey, failure?: unknown) => show({ error: { text, failure } });

  async function searchAt(at: Coordinates, radiusKm: number, day?: string): Promise<void> {
    const own = ++begun;
    try {
      const rooms = await findRooms(at, radiusKm, day);
      // On a slow line the next search of a scan has begun by then.
      if (own < inView) return;
      inView = own;
      show({ rooms, error: null });
    } catch (failure) {
      if (own === begun) fail('nearbyRooms.errorSearch', failure);
    }
  }

  /** Where the phone is, or null after saying why nobody knows. */
  async function locate(): Promise<Coordinates | null> {
    try {
      if (await position.askPermission()) return await position.current();
      fail('nearbyRooms.errorPermission');
    } catch {
      fail('nearbyRooms.errorLocation');
    }
    return null;
  }

  function stopTimers(): void {
    for (const stop of timers) stop();
    timers = [];
  }

  async function followUp(radiusKm: number): Promise<void> {
    const at = await position.current().catch(() => null);
    if (at && isOpen) await searchAt(at, radiusKm);
  }

  return {
    getState: state.get,
    subscribe: state.subscribe,
    /** From when the screen shows until it goes. */
    open: (): (() => void) => {
      isOpen = true;
      return () => {
        isOpen = false;
        stopTimers();
      };
    },
    fail,

    async searchOnce(radiusKm: number): Promise<void> {
      show({ isLoading: true, error: null });
      const at = await locate();
      if (at) await searchAt(at, radiusKm);
      show({ isLoading: false });
    },

    async scan(radiusKm: number): Promise<void> {
      if (state.get().isScanning) return;
      show({ isScanning: true, error: null });
      const at = await locate();
      if (!at) return show({ isScanning: false });
      await searchAt(at, radiusKm);
      if (!isOpen) return;
      stopTimers();
      for (let after = SCAN_INTERVAL_MS; after <= SCAN_LENGTH_MS; after += SCAN_INTERVAL_MS) {
        timers.push(clock.after(after, () => void followUp(radiusKm)));
      }
      timers.push(clock.after(SCAN_LENGTH_MS, () => show({ isScanning: false })));
    },

    async searchAround(place: string, radiusKm: number, day?: string): Promise<void> {
      show({ isLoading: true, error: null });
      try {
        const at = await findPlace(place);
        if (at) await searchAt(at, radiusKm, day);
        else fail('nearbyRooms.errorAddressNotFound');
      } catch (failure) {
        fail('nearbyRooms.errorSearch', failure);
      }
      show({ isLoading: false });
    },
  };
}
