import { useRef } from 'react';
import { messagesApi } from '@/core/api/messagesApi';
import type { RoomGroup } from '@/core/api/records/rooms';
import { roomGroupsApi } from '@/core/api/roomGroupsApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';

/** The sub-groups of a room that the user is in. */
export function useRoomGroups(roomId: number) {
  const { send } = useSend(() => {}, { several: true });
  const loaded = useLoaded(['room-groups', roomId], async (access) => {
    return (await roomGroupsApi.listForRoom(access, roomId)).groups;
  });

  const changing = useRef(new Set<number>());
  function toggleMute({ id, muted = false }: RoomGroup): void {
    if (changing.current.has(id)) return;
    changing.current.add(id);
    send((token) =>
      loaded
        .attempt(
          (groups) => groups.map((group) => (group.id === id ? { ...group, muted: !muted } : group)),
          () => messagesApi.mute(token, id, 'group', !muted),
        )
        .finally(() => changing.current.delete(id)),
    );
  }

  return { loaded, toggleMute };
}
