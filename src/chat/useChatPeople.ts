import { startTransition, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { MessageReader } from '@/core/api/records/chat';
import { dmApi } from '@/core/api/dmApi';
import { type CompatibleMember, RoomMember } from '@/core/api/records/rooms';
import { roomGroupsApi } from '@/core/api/roomGroupsApi';
import { roomsApi } from '@/core/api/roomsApi';
import { CLOCK_TOLERANCE_MS, serviceNow } from '@/core/api/serviceClock';
import { pick, readerOf } from '@/core/api/shapes';
import { isSilent } from '@/core/api/unanswered';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import type { ChatRoomState } from './engine/chatRoomState';
import { FIRST_RETRY_MS, LONGEST_RETRY_MS } from './engine/retries';
import { createLastSeen } from './lastSeen';
import { useCompatibleMembers } from './useCompatibleMembers';

/** What has been said, and who has read along. */
type Talk = Pick<ChatRoomState, 'messages' | 'findReader'>;

/** Who takes part in a conversation, by user id. */
export interface ChatPeople {
  /** Until the list has been read, whoever was seen lately, here or elsewhere. */
  members: ReadonlyMap<number, RoomMember>;
  isRead: boolean;
  compatible: ReadonlyMap<number, CompatibleMember>;
}

const nobody: ReadonlyMap<number, RoomMember> = new Map();

/** Who has left the room is on no list. */
const stranger = (id: number): RoomMember => ({
  id,
  display_name: null,
  avatar_url: null,
  bubble_color: null,
  preferred_language: null,
});

/** So many messages tell who writes here now: a room can have thousands of members. */
const LATEST = 50;

const SeenPerson = pick(RoomMember, 'id', 'display_name', 'avatar_url', 'bubble_color', 'preferred_language');
const seenPeople = createLastSeen<RoomMember>('people', 400, readerOf(SeenPerson));

/** Whoever writes has read first, so that what others wrote names them before any list does. */
function withReaders(members: ReadonlyMap<number, RoomMember>, { messages, findReader }: Talk) {
  const known = new Map(members);
  const unknown = new Set(messages.map(({ sender_id }) => sender_id).filter((id) => !members.has(id)));
  const add = ({ user_id: id, display_name, avatar_url }: MessageReader) => {
    if (unknown.delete(id)) known.set(id, { ...stranger(id), display_name, avatar_url });
  };
  for (const reader of [...unknown].map(findReader)) if (reader) add(reader);
  for (let index = messages.length - 1; index >= 0 && unknown.size > 0; index -= 1) {
    messages[index]!.read_by?.forEach(add);
  }
  return known.size > members.size ? known : members;
}

/** Who has written last or since that moment and is not on the list; whoever is missing from before has left the room. */
function newcomersIn({ messages }: Talk, members: ReadonlyMap<number, RoomMember>, since: number): number[] {
  const unknown = messages.filter(({ sender_id }) => !members.has(sender_id));
  const fresh = unknown.filter((one) => one === messages.at(-1) || Date.parse(one.created_at) >= since - CLOCK_TOLERANCE_MS);
  return fresh.map(({ sender_id }) => sender_id);
}

export function useChatPeople(roomType: 'flight' | 'group', roomId: number, talk: Talk): ChatPeople {
  const { token, user } = useAuth();
  const account = user?.id;
  const newest = talk.messages.at(-1);
  const [members, setMembers] = useState(nobody);
  const isRead = members.size > 0;
  const reader = useRef<MemberReader>(null);
  const [openedAt] = useState(serviceNow);
  const newcomers = isRead ? newcomersIn(talk, members, openedAt) : [];
  const newcomersKey = newcomers.join();

  useEffect(() => {
    if (!token) return;
    const own = readMembers(token, roomType, roomId, setMembers);
    reader.current = own;
    return own.stop;
  }, [token, roomType, roomId]);
  const lookFor = useEffectEvent(() => reader.current?.lookFor(newcomers, talk));
  useEffect(() => {
    if (newcomersKey) lookFor();
  }, [newcomersKey]);

  const keepWriters = useEffectEvent(() => {
    if (account === undefined) return;
    const seen = seenPeople.of(account);
    const writers = new Set(talk.messages.slice(-LATEST).map(({ sender_id }) => sender_id));
    seenPeople.put(account, [...writers].map((id) => [id, members.get(id) ?? seen.get(id) ?? stranger(id)]));
  });
  useEffect(() => {
    if (isRead) keepWriters();
  }, [isRead, members, newest?.sender_id]);

  return {
    members: isRead ? members : seenPeople.of(account),
    isRead,
    compatible: useCompatibleMembers([...members.keys()]),
  };
}

/** The other one as far as the screen before knew them. */
type Other = Pick<RoomMember, 'id' | 'display_name'> & Partial<Pick<RoomMember, 'bubble_color' | 'preferred_language'>>;

/** Who opens a private conversation elsewhere than in the inbox doesn't know how the other one writes: its record does. */
export function usePrivateChatPeople(dmRoomId: number, other: Other): ChatPeople {
  const { user } = useAuth();
  const isKnown = other.preferred_language !== undefined;
  const { data, failure } = useLoaded(isKnown ? null : ['private conversations'], dmApi.rooms, { staysHeld: true });
  const record = data?.rooms.find(({ id }) => id === dmRoomId);
  const members = new Map<number, RoomMember>();
  members.set(other.id, {
    ...stranger(other.id),
    display_name: other.display_name,
    bubble_color: other.bubble_color ?? record?.other_bubble_color ?? null,
    preferred_language: other.preferred_language ?? record?.other_preferred_language ?? null,
  });
  if (user) members.set(user.id, { ...stranger(user.id), bubble_color: user.bubble_color ?? null });
  return { members, isRead: isKnown || Boolean(data ?? failure), compatible: useCompatibleMembers([other.id]) };
}

interface MemberReader {
  /** Somebody who came in after the list was read makes it worth reading again. */
  lookFor: (userIds: readonly number[], talk: Talk) => void;
  stop: () => void;
}

/** How long the list of a room rests for each person on it: thousands are half a megabyte. */
const REST_FOR_EACH_MS = 60;

/** Without them nobody in the conversation has a name, so a list that cannot be had now is asked for again. */
function readMembers(
  token: string,
  roomType: 'flight' | 'group',
  roomId: number,
  onRead: (members: ReadonlyMap<number, RoomMember>) => void,
): MemberReader {
  let isCurrent = true;
  let people = nobody;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isBusy = true;
  let restsUntil = 0;
  const lookedFor = new Set<number>();
  let isWanted = false;

  function readAgain(): void {
    if (isBusy || !isWanted) return;
    isBusy = true;
    timer = setTimeout(() => void read(FIRST_RETRY_MS), Math.max(0, restsUntil - Date.now()));
  }

  async function read(retryDelay: number): Promise<void> {
    isWanted = false;
    try {
      const answer = await (roomType === 'flight' ? roomsApi : roomGroupsApi).members(token, roomId);
      if (!isCurrent) return;
      const isFirst = people.size === 0;
      people = new Map(answer.members.map((member) => [member.id, member]));
      isWanted &&= [...lookedFor].some((id) => !people.has(id));
      restsUntil = Date.now() + people.size * REST_FOR_EACH_MS;
      // The first picture of the messages may wait for their names.
      if (isFirst) onRead(people);
      else startTransition(() => onRead(people));
    } catch (failure) {
      if (!isCurrent) return;
      if (isSilent(failure)) {
        timer = setTimeout(() => void read(Math.min(2 * retryDelay, LONGEST_RETRY_MS)), retryDelay);
        return;
      }
    }
    isBusy = false;
    readAgain();
  }

  void read(FIRST_RETRY_MS);
  return {
    lookFor(userIds, talk) {
      people = withReaders(people, talk);
      onRead(people);
      isWanted ||= userIds.some((id) => !lookedFor.has(id));
      for (const id of userIds) lookedFor.add(id);
      readAgain();
    },
    stop() {
      isCurrent = false;
      clearTimeout(timer);
    },
  };
}
