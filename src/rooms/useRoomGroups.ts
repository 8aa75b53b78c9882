import { useMuting } from '@/chat/useMuting';
import type { RoomGroup } from '@/core/api/records/rooms';
import { roomGroupsApi } from '@/core/api/roomGroupsApi';
import { useLoaded } from '@/core/hooks/useLoaded';

/** The sub-groups of a room that the user is in. */
export function useRoomGroups(roomId: number) {
  const loaded = useLoaded(['room-groups', roomId], async (access) => {
    return (await roomGroupsApi.listForRoom(access, roomId)).groups;
  });
  const mute = useMuting(loaded);

  function toggleMute({ id, muted = false }: RoomGroup): void {
    mute(id, 'group', !muted, (groups) => groups.map((group) => (group.id === id ? { ...group, muted: !muted } : group)));
  }

  return { loaded, toggleMute };
}
