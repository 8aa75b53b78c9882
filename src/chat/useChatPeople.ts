import { useEffect, useState } from 'react';
import type { CompatibleMember, RoomMember } from '@/core/api/records/rooms';
import { roomGroupsApi } from '@/core/api/roomGroupsApi';
import { roomsApi } from '@/core/api/roomsApi';
import { useAuth } from '@/core/auth/useAuth';
import { useCompatibleMembers } from './useCompatibleMembers';

/** Who takes part in a conversation, by user id. */
export interface ChatPeople {
  members: ReadonlyMap<number, RoomMember>;
  compatible: ReadonlyMap<number, CompatibleMember>;
}

const nobody: ReadonlyMap<number, RoomMember> = new Map();
const memberCalls = { flight: roomsApi.members, group: roomGroupsApi.members };

export function useChatPeople(roomType: 'flight' | 'group', roomId: number): ChatPeople {
  const { token } = useAuth();
  const [members, setMembers] = useState(nobody);

  useEffect(() => {
    if (!token) return;
    let isCurrent = true;
    memberCalls[roomType](token, roomId).then(
      (answer) => isCurrent && setMembers(new Map(answer.members.map((member) => [member.id, member]))),
      () => {},
    );
    return () => {
      isCurrent = false;
    };
  }, [token, roomType, roomId]);

  return { members, compatible: useCompatibleMembers([...members.keys()]) };
}
