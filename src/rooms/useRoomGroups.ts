import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { messagesApi } from '@/core/api/messagesApi';
import type { RoomGroup } from '@/core/api/records/rooms';
import { roomGroupsApi } from '@/core/api/roomGroupsApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLatestRequest } from '@/core/hooks/useLatestRequest';

/** The sub-groups of a room that the user is in, read again each time the list comes into view. */
export function useRoomGroups(roomId: number) {
  const { token } = useAuth();
  const [groups, setGroups] = useState<RoomGroup[] | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const beginRequest = useLatestRequest();
  const isFocused = useIsFocused();

  useEffect(() => {
    if (!isFocused || !token) return;
    const isLatest = beginRequest();
    roomGroupsApi.listForRoom(token, roomId).then(
      (answer) => {
        if (!isLatest()) return;
        setGroups(answer.groups);
        setHasFailed(false);
      },
      () => isLatest() && setHasFailed(true),
    );
  }, [isFocused, token, roomId, attempt, beginRequest]);

  const changing = useRef(new Set<number>());
  const showMuted = (id: number, muted: boolean) =>
    setGroups((rows) => rows && rows.map((row) => (row.id === id ? { ...row, muted } : row)));

  async function toggleMute({ id, muted = false }: RoomGroup): Promise<void> {
    if (!token || changing.current.has(id)) return;
    changing.current.add(id);
    showMuted(id, !muted);
    try {
      await messagesApi.mute(token, id, 'group', !muted);
    } catch {
      showMuted(id, muted);
    }
    changing.current.delete(id);
  }

  return { groups, hasFailed, retry: () => setAttempt((before) => before + 1), toggleMute };
}
