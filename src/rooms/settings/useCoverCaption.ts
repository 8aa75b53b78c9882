import { useRef, useState } from 'react';
import { roomsApi } from '@/core/api/roomsApi';
import type { RoomSettings } from './useRoomSettings';

export const CAPTION_LENGTH = 200;

export type CoverCaption = ReturnType<typeof useCoverCaption>;

/** The caption as typed, which outlives a look at another tab. What is left during a save is saved after it. */
export function useCoverCaption({ roomId, room, isRead, change }: RoomSettings) {
  const [typed, setTyped] = useState<string | null>(null);
  const text = typed ?? room.cover_photo_caption ?? '';
  const waiting = useRef<string | null>(null);
  const isSending = useRef(false);

  async function save(): Promise<void> {
    // An empty field may only mean that the caption has not arrived yet.
    if (!isRead && typed === null) return;
    waiting.current = text;
    if (isSending.current) return;
    isSending.current = true;
    while (waiting.current !== null) {
      const caption = waiting.current.trim() || null;
      waiting.current = null;
      await change(
        'caption',
        async (token) => {
          await roomsApi.setCoverPhoto(token, roomId, { coverPhotoCaption: caption });
          return { cover_photo_caption: caption };
        },
        'roomSettings.errorCoverPhoto',
      );
    }
    isSending.current = false;
  }

  return {
    text,
    setText: (next: string) => setTyped(next.slice(0, CAPTION_LENGTH)),
    save,
    /** A page that goes away tells its fields nothing. */
    saveWhatWasTyped(): void {
      if (typed !== null && (typed.trim() || null) !== (room.cover_photo_caption ?? null)) void save();
    },
  };
}
