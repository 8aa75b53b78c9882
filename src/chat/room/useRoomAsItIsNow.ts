import { useEffect } from 'react';
import { friendGroupsApi } from '@/core/api/friendGroupsApi';
import type { RoomDetail } from '@/core/api/records/rooms';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ScreenProps } from '@/core/navigation/routes';
import { SocketEvents } from '@/core/realtime/events';
import { useSocketEvents } from '@/core/realtime/useSocketEvents';

/**
 * The service knows a room by its name and day. An event may have been moved and a group renamed since the room was
 * opened, and who asks for the old one is told that they are no member.
 */
export function useRoomAsItIsNow({ navigation, route }: ScreenProps<'Room'>, room: RoomDetail | null): void {
  const { roomId, flightNumber: title, flightDate, contextType, isSalon } = route.params;
  // A salon's name stays.
  const isGroup = contextType === 'friend_group' && !isSalon;
  const { data: group, reload } = useLoaded(isGroup ? ['name of a group', roomId] : null, (token) =>
    friendGroupsApi.get(token, roomId),
  );
  useSocketEvents([SocketEvents.RoomError], reload);

  const name = group?.room.name || title;
  const movedTo = room?.context_type === 'other' && room.flight_date !== flightDate ? room : null;
  useEffect(() => {
    if (name !== title) navigation.setParams({ flightNumber: name });
    if (movedTo) navigation.setParams({ flightDate: movedTo.flight_date, endDate: movedTo.end_date ?? undefined });
  }, [name, title, movedTo, navigation]);
}
