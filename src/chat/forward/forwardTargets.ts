import type { ForwardTargetDm, ForwardTargetRoom } from '@/core/api/records/rooms';
import { contextTypeDefinition } from '@/core/format/contextTypes';
import type { Translate } from '@/i18n';

export const roomLabel = (t: Translate, { context_type, flight_number }: ForwardTargetRoom): string =>
  context_type === 'personal' ? t('forwardMessage.myFollowMe') : flight_number;

/** The user's own feed carries its icon in its name. */
export const roomIcon = (t: Translate, { context_type }: ForwardTargetRoom): string | null =>
  context_type === 'personal' ? null : contextTypeDefinition(t, context_type).icon;

export type ForwardRow =
  | { kind: 'header'; key: string; text: string }
  | { kind: 'room'; key: string; room: ForwardTargetRoom }
  | { kind: 'dm'; key: string; dm: ForwardTargetDm };

export interface ForwardTargetLists {
  rooms: ForwardTargetRoom[];
  dms: ForwardTargetDm[];
}

/** The rows of the screen, of those targets that the filter finds. */
export function forwardRows(t: Translate, { rooms, dms }: ForwardTargetLists, filter: string): ForwardRow[] {
  const wanted = filter.trim().toLowerCase();
  const isFound = (name: string | null) => (name ?? '').toLowerCase().includes(wanted);
  const section = (text: string, rows: ForwardRow[]): ForwardRow[] =>
    rows.length > 0 ? [{ kind: 'header', key: text, text }, ...rows] : [];
  return [
    ...section(
      t('forwardMessage.roomsSection'),
      rooms
        .filter((room) => isFound(roomLabel(t, room)))
        .map((room) => ({ kind: 'room', key: `room-${room.room_id}`, room })),
    ),
    ...section(
      t('forwardMessage.dmsSection'),
      dms.filter((dm) => isFound(dm.other_display_name)).map((dm) => ({ kind: 'dm', key: `dm-${dm.room_id}`, dm })),
    ),
  ];
}
