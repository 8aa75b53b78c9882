import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { dmApi } from '@/core/api/dmApi';
import type { RoomDetail } from '@/core/api/records/rooms';
import { roomsApi } from '@/core/api/roomsApi';
import { useAuth } from '@/core/auth/useAuth';
import { useAppInForeground } from '@/core/hooks/useAppInForeground';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';
import { usePolling } from '@/core/hooks/usePolling';
import { getPhotosVisibleInFeed } from '@/core/preferences/devicePreferences';
import { SocketEvents } from '@/core/realtime/events';
import { useSocketEvents } from '@/core/realtime/useSocketEvents';

const nobody: ReadonlySet<number> = new Set();
const keepAsItWas = () => {};

/** The service tells nobody that a company's room has closed to its clients, or opened. */
const WRITERS_EVERY_MS = 5000;

/** What other screens may have changed about a room, so it is read again each time the room comes into view. */
export function useRoomRecords(roomId: number) {
  const { token, user } = useAuth();
  const userId = user?.id;
  const [room, setRoom] = useState<RoomDetail | null>(null);
  const [blocked, setBlocked] = useState(nobody);
  const [showsPhotos, setShowsPhotos] = useState(true);
  const beginReading = useLatestRequest();
  const isFocused = useIsFocused();
  const inForeground = useAppInForeground();
  const isInView = isFocused && inForeground;
  const isOwner = room !== null && room.created_by === userId;

  async function readRoom(): Promise<void> {
    if (!token) return;
    const isLatest = beginReading();
    const { room: read } = await roomsApi.get(token, roomId);
    if (!isLatest()) return;
    setRoom(read);
    if (read.context_type === 'business' && read.created_by === userId) {
      roomsApi.syncClientsGroup(token, roomId).catch(keepAsItWas);
    }
  }
  const readWhenShown = useEffectEvent(readRoom);

  useEffect(() => {
    if (!isInView) return;
    let isCurrent = true;
    const take =
      <Answer>(apply: (answer: Answer) => void) =>
      (answer: Answer) => {
        if (isCurrent) apply(answer);
      };

    getPhotosVisibleInFeed(roomId).then(take(setShowsPhotos), keepAsItWas);
    if (token) {
      dmApi.listBlocked(token).then(
        take((answer) => setBlocked(new Set(answer.blocked.map(({ id }) => id)))),
        keepAsItWas,
      );
      readWhenShown().catch(keepAsItWas);
    }
    return () => {
      isCurrent = false;
    };
  }, [isInView, token, userId, roomId]);

  usePolling(readRoom, {
    everyMs: WRITERS_EVERY_MS,
    active: room?.context_type === 'business' && !isOwner,
    paused: !isFocused,
  });
  // What is refused here may be refused because the room has changed.
  useSocketEvents([SocketEvents.MessageError, SocketEvents.RoomError], () => readRoom().catch(keepAsItWas));

  return { room, isOwner, blocked, showsPhotos };
}
