import { startTransition, useEffect, useState } from 'react';
import type { ChatMessage } from '@/core/api/records/chat';
import type { CompatibleMember, RoomMember } from '@/core/api/records/rooms';
import { roomGroupsApi } from '@/core/api/roomGroupsApi';
import { roomsApi } from '@/core/api/roomsApi';
import { useAuth } from '@/core/auth/useAuth';
import { FIRST_RETRY_MS, isPassing, LONGEST_RETRY_MS } from './engine/retries';
import { useCompatibleMembers } from './useCompatibleMembers';

/** Who takes part in a conversation, by user id. */
export interface ChatPeople {
  members: ReadonlyMap<number, RoomMember>;
  compatible: ReadonlyMap<number, CompatibleMember>;
}

const nobody: ReadonlyMap<number, RoomMember> = new Map();

export function useChatPeople(roomType: 'flight' | 'group', roomId: number, newest?: ChatMessage): ChatPeople {
  const { token } = useAuth();
  const [members, setMembers] = useState(nobody);
  // Somebody who came in after the list was read makes it worth reading again.
  const newcomer = newest && members.size > 0 && !members.has(newest.sender_id) ? newest.sender_id : null;

  useEffect(() => (token ? readMembers(token, roomType, roomId, setMembers) : undefined), [token, roomType, roomId]);
  useEffect(
    () => (token && newcomer !== null ? readMembers(token, roomType, roomId, setMembers) : undefined),
    [token, roomType, roomId, newcomer],
  );

  return { members, compatible: useCompatibleMembers([...members.keys()]) };
}

/** A private conversation has no list to read: who the other one is is known from where it was opened. */
export function usePrivateChatPeople(other: RoomMember): ChatPeople {
  const { user } = useAuth();
  const members = new Map([[other.id, other]]);
  if (user) {
    const bubble_color = user.bubble_color ?? null;
    members.set(user.id, { id: user.id, display_name: null, avatar_url: null, bubble_color, preferred_language: null });
  }
  return { members, compatible: useCompatibleMembers([other.id]) };
}

/** Without them nobody in the conversation has a name, so a list that cannot be had now is asked for again. */
function readMembers(
  token: string,
  roomType: 'flight' | 'group',
  roomId: number,
  onRead: (members: ReadonlyMap<number, RoomMember>) => void,
): () => void {
  let isCurrent = true;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const read = (retryDelay: number) =>
    (roomType === 'flight' ? roomsApi : roomGroupsApi).members(token, roomId).then(
      (answer) => {
        const people = new Map(answer.members.map((member) => [member.id, member]));
        if (isCurrent) startTransition(() => onRead(people));
      },
      (failure: unknown) => {
        if (!isCurrent || !isPassing(failure)) return;
        timer = setTimeout(() => void read(Math.min(2 * retryDelay, LONGEST_RETRY_MS)), retryDelay);
      },
    );
  void read(FIRST_RETRY_MS);
  return () => {
    isCurrent = false;
    clearTimeout(timer);
  };
}
