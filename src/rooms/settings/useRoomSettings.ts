import { useRef, useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import type { RoomDetail } from '@/core/api/records/rooms';
import { roomsApi } from '@/core/api/roomsApi';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { type TextKey, useTranslation } from '@/i18n';

/** What a room is taken to be until its record has arrived. Whether it is public is not guessed. */
const unread = { discovery_enabled: true, members_rail_enabled: true } satisfies Partial<RoomDetail>;

type RoomFacts = Partial<RoomDetail>;

export type RoomSettings = ReturnType<typeof useRoomSettings>;

/** A room's record and its changes, each of which shows once the service has taken it. */
export function useRoomSettings(roomId: number) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const loaded = useLoaded(
    ['room-settings', roomId],
    async (access) => (await roomsApi.get(access, roomId)).room,
    { onFocus: false, afterBreaks: true },
  );
  const { data, isLoading, failure, reload } = loaded;
  const { send } = useSend(undefined, { several: true });
  const [taken, setTaken] = useState<RoomFacts>({});
  const [busy, setBusy] = useState<readonly string[]>([]);
  const running = useRef(new Set<string>());

  /** One change of a kind at a time. Resolves when it has ended, taken or not. */
  function change(kind: string, write: (token: string) => Promise<RoomFacts>, failureText: TextKey): Promise<void> {
    if (running.current.has(kind)) return Promise.resolve();
    const show = () => setBusy([...running.current]);
    running.current.add(kind);
    show();
    return new Promise((resolve) => {
      const end = () => {
        running.current.delete(kind);
        show();
        resolve();
      };
      send(
        write,
        (facts) => {
          loaded.change((read) => ({ ...read, ...facts }));
          setTaken((before) => ({ ...before, ...facts }));
          end();
        },
        {
          words(refusal) {
            end();
            return errorMessage(refusal, t(failureText));
          },
        },
      );
    });
  }

  // The first record to arrive may not know yet what has been changed meanwhile.
  const isUnsure = data === undefined || isLoading || failure !== null;
  const room: RoomFacts = isUnsure ? { ...unread, ...data, ...taken } : data;
  return {
    roomId,
    room,
    isRead: data !== undefined,
    failure,
    reload,
    isOwner: user !== null && room.created_by === user.id,
    isBusy: (kind: string) => busy.includes(kind),
    change,
  };
}
