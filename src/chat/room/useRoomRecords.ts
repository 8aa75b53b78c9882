import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { dmApi } from '@/core/api/dmApi';
import type { RoomDetail } from '@/core/api/records/rooms';
import { roomsApi } from '@/core/api/roomsApi';
import { useAuth } from '@/core/auth/useAuth';
import { getPhotosVisibleInFeed } from '@/core/preferences/devicePreferences';

const nobody: ReadonlySet<number> = new Set();
const keepAsItWas = () => {};

/** What other screens may have changed about a room, so it is read again each time the room comes into view. */
export function useRoomRecords(roomId: number) {
  const { token, user } = useAuth();
  const userId = user?.id;
  const [room, setRoom] = useState<RoomDetail | null>(null);
  const [blocked, setBlocked] = useState(nobody);
  const [showsPhotos, setShowsPhotos] = useState(true);
  const isFocused = useIsFocused();

  useEffect(() => {
    if (!isFocused) return;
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
      roomsApi.get(token, roomId).then(
        take((answer) => {
          setRoom(answer.room);
          const { context_type, created_by } = answer.room;
          if (context_type === 'business' && created_by === userId) {
            roomsApi.syncClientsGroup(token, roomId).catch(keepAsItWas);
          }
        }),
        keepAsItWas,
      );
    }
    return () => {
      isCurrent = false;
    };
  }, [isFocused, token, userId, roomId]);

  return { room, isOwner: room !== null && room.created_by === userId, blocked, showsPhotos };
}
