import { useRef } from 'react';
import { messagesApi } from '@/core/api/messagesApi';
import type { RoomGroup } from '@/core/api/records/rooms';
import { roomGroupsApi } from '@/core/api/roomGroupsApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';

/** The sub-groups of a room that the user is in. */
export function useRoomGroups(roomId: number) {
  const { token } = useAuth();
  const loaded = useLoaded(['room-groups', roomId], async (access) => {
    return (await roomGroupsApi.listForRoom(access, roomId)).groups;
  });

  const changing = useRef(new Set<number>());
  async function toggleMute({ id, muted = false }: RoomGroup): Promise<void> {
    if (!token || changing.current.has(id)) return;
    changing.current.add(id);
    await loaded
      .attempt(
        (groups) => groups.map((group) => (group.id === id ? { ...group, muted: !muted } : group)),
        () => messagesApi.mute(token, id, 'group', !muted),
      )
      .catch(() => {});
    changing.current.delete(id);
  }

  return { loaded, toggleMute };
}
