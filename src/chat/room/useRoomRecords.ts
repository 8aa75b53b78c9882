import { useIsFocused } from '@react-navigation/native';
import { startTransition, useEffect, useState } from 'react';
import { dmApi } from '@/core/api/dmApi';
import { roomsApi } from '@/core/api/roomsApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { usePolling } from '@/core/hooks/usePolling';
import { getPhotosVisibleInFeed } from '@/core/preferences/devicePreferences';
import { SocketEvents } from '@/core/realtime/events';
import { useSocketEvents } from '@/core/realtime/useSocketEvents';

const keepAsItWas = () => {};

/** The service tells nobody that a company's room has closed to its clients, or opened. */
const WRITERS_EVERY_MS = 5000;

/** What other screens may have changed about a room, so it is read again each time the room comes into view. */
export function useRoomRecords(roomId: number) {
  const { user } = useAuth();
  const userId = user?.id;
  const [showsPhotos, setShowsPhotos] = useState(true);
  const isFocused = useIsFocused();

  const { data, failure, reload } = useLoaded(
    ['room', roomId],
    async (access) => {
      const { room: read } = await roomsApi.get(access, roomId);
      if (read.context_type === 'business' && read.created_by === userId) {
        roomsApi.syncClientsGroup(access, roomId).catch(keepAsItWas);
      }
      return read;
    },
    { staysHeld: true },
  );
  const blocks = useLoaded(['blocked'], dmApi.listBlocked, { staysHeld: true });
  const room = data ?? null;
  const isOwner = room !== null && room.created_by === userId;
  usePolling(reload, {
    everyMs: WRITERS_EVERY_MS,
    active: room?.context_type === 'business' && !isOwner,
  });
  // What is refused here may be refused because the room has changed.
  useSocketEvents([SocketEvents.MessageError, SocketEvents.RoomError], reload);

  useEffect(() => {
    if (!isFocused) return;
    let isCurrent = true;
    getPhotosVisibleInFeed(roomId).then((isShown) => {
      if (isCurrent) startTransition(() => setShowsPhotos(isShown));
    }, keepAsItWas);
    return () => {
      isCurrent = false;
    };
  }, [isFocused, roomId]);

  return {
    room,
    isOwner,
    blocked: new Set(blocks.data?.blocked.map(({ id }) => id)),
    showsPhotos,
    isAwaited: (!room && !failure) || (!blocks.data && !blocks.failure),
  };
}
