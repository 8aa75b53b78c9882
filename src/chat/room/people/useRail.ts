import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { roomsApi } from '@/core/api/roomsApi';
import { useLoaded } from '@/core/hooks/useLoaded';

const BURST_MS = 250;

/** Who and what stands on the room's rail; read again once a burst of messages is over. */
export function useRail(roomId: number, newestId: number | undefined, mayLoad: boolean) {
  const isFocused = useIsFocused();
  const { data, failure, reload } = useLoaded(['rail', roomId], (token) => roomsApi.rail(token, roomId), {
    onCall: true,
    afterBreaks: mayLoad,
    isQuiet: true,
    remembered: true,
  });
  const read = useEffectEvent(() => void reload());
  useEffect(() => {
    if (!isFocused || !mayLoad) return;
    const timer = setTimeout(read, BURST_MS);
    return () => clearTimeout(timer);
  }, [isFocused, mayLoad, newestId, roomId]);
  return { rail: data, hasFailed: failure !== null };
}
