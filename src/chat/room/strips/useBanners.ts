import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { bannersApi, type BannerPosition } from '@/core/api/bannersApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { usePolling } from '@/core/hooks/usePolling';
import { useAwaited } from '../../frame/firstPicture';
import { usePlace, useSurroundings } from '../../frame/places';

const USUAL_SECONDS = 5;
export const FADE_MS = 500;
/** What runs past between the messages has not been seen. */
const SEEN_AFTER_MS = 500;

export interface BannerPlace {
  /** The room's title; empty where there is none. */
  flightNumber: string;
  position: BannerPosition;
  contextType?: string;
  /** Off as long as something else has to come first. */
  mayLoad?: boolean;
  /** Keeps its turn while there is no room for it: what is seen again afterwards was seen once. */
  isHidden?: boolean;
}

/** What a place has to say, which its strip knows from then on. */
export function useActiveBanners({ flightNumber, position, contextType }: BannerPlace, isAsking: boolean) {
  const { data, failure } = useLoaded(
    ['banners', flightNumber, position, contextType],
    (access) => bannersApi.active(access, { flightNumber, position, contextType }),
    { staysHeld: true, onCall: !isAsking },
  );
  useAwaited(isAsking && !data && !failure);
  return { data, failure };
}

/** The first thing that the banners of a place have to say, once their strip knows it. */
export const useBannerTitle = (place: BannerPlace) => useActiveBanners(place, false).data?.banners[0]?.title;

/** The banners of one place in their turn; what is seen and pressed is told to the service. */
export function useBanners(place: BannerPlace) {
  const { mayLoad = true, isHidden = false } = place;
  const { token } = useAuth();
  const { data, failure } = useActiveBanners(place, mayLoad);
  const banners = data?.banners ?? [];
  const taken = usePlace(`banner ${place.position}`, data && Math.min(banners.length, 1));
  const [turn, setTurn] = useState(0);
  const [shownTurn, setShownTurn] = useState(0);

  usePolling(() => setTurn((before) => before + 1), {
    everyMs: Math.max(1, data?.carouselIntervalSeconds || USUAL_SECONDS) * 1000,
    active: banners.length > 1 && !isHidden,
  });
  useEffect(() => {
    const timer = setTimeout(() => setShownTurn(turn), FADE_MS);
    return () => clearTimeout(timer);
  }, [turn]);

  /** Until a new one has faded in, the one below is what can be pressed. */
  const current = banners[shownTurn % banners.length];
  function tell(type: 'impression' | 'click'): void {
    if (token && current) bannersApi.event(token, current.id, type).catch(() => {});
  }
  const lastSeen = useRef<number>(undefined);
  const { isSettled } = useSurroundings();
  const seen = isHidden || !isSettled ? undefined : current?.id;
  const tellSeen = useEffectEvent(() => tell('impression'));
  useEffect(() => {
    if (seen === undefined || seen === lastSeen.current) return;
    const timer = setTimeout(() => {
      lastSeen.current = seen;
      tellSeen();
    }, SEEN_AFTER_MS);
    return () => clearTimeout(timer);
  }, [seen]);

  return {
    current,
    incoming: banners[turn % banners.length],
    /** Room is kept free for one. */
    isExpected: !data && !failure && taken === 1,
    tellClick: () => tell('click'),
  };
}
