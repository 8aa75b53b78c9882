import type { RoomFlightStatus } from '@/core/api/records/rooms';
import { roomsApi } from '@/core/api/roomsApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { usePolling } from '@/core/hooks/usePolling';
import { useAwaited } from '../../frame/firstPicture';

const REFRESH_MS = 30_000;

/** What is known of the room's flight, followed while the room is in view; null where there is nothing to be had. */
export function useFlightStatus(roomId: number, isWanted: boolean, mayLoad: boolean): RoomFlightStatus | null | undefined {
  const { data, failure, reload } = useLoaded(
    isWanted ? ['flight-status', roomId] : null,
    async (token) => (await roomsApi.status(token, roomId)).status,
    { staysHeld: true, onCall: !mayLoad },
  );
  useAwaited(isWanted && mayLoad && data === undefined && !failure);
  usePolling(reload, { everyMs: REFRESH_MS, active: isWanted && mayLoad && data !== null });
  return failure && data === undefined ? null : data;
}
