import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { roomsApi } from '@/core/api/roomsApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { usePlace } from '../../frame/places';

const BURST_MS = 250;
/** Where people write all the time, a burst has no end. */
const REST_MS = 3000;

/** Who and what stands on the room's rail; read again once a burst of messages is over. */
export function useRail(roomId: number, newestId: number | undefined, mayLoad: boolean) {
  const isFocused = useIsFocused();
  const { data, failure, reload } = useLoaded(['rail', roomId], (token) => roomsApi.rail(token, roomId), {
    onCall: true,
    afterBreaks: mayLoad,
    isQuiet: true,
    staysHeld: true,
  });
  const restsUntil = useRef(0);
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);
  const read = useEffectEvent(() => {
    waiting.current = undefined;
    restsUntil.current = performance.now() + REST_MS;
    void reload();
  });
  const isWatched = isFocused && mayLoad;
  const delay = useEffectEvent(() => Math.max(data ? BURST_MS : 0, restsUntil.current - performance.now()));
  useEffect(() => {
    if (isWatched) waiting.current ??= setTimeout(read, delay());
  }, [isWatched, newestId, roomId]);
  useEffect(
    () => () => {
      clearTimeout(waiting.current);
      waiting.current = undefined;
    },
    [isWatched, roomId],
  );
  const standing = data && data.members.length + data.groups.length;
  const place = usePlace('rail', standing && Math.min(standing, 1));
  return { rail: data, hasRail: !(data === undefined && failure) && place !== 0 };
}
