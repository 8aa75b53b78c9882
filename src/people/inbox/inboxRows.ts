import { quotePreview, senderNameOf } from '@/chat/bubble/quotes';
import type { DmRequestRecord, DmRoomSummary, FriendGroupInvite, FriendGroupSummary } from '@/core/api/records/people';
import { isolated } from '@/core/format/direction';
import { fold } from '@/core/format/fold';
import type { Translate } from '@/i18n';
import { FAMILY } from '../friend-group/family';

/** Everything private, as the service last told it. */
export interface Inbox {
  requests: DmRequestRecord[];
  conversations: DmRoomSummary[];
  groups: FriendGroupSummary[];
  invites: FriendGroupInvite[];
}

export type InboxRow =
  | { kind: 'dm'; key: string; record: DmRoomSummary }
  | { kind: 'group'; key: string; record: FriendGroupSummary };

export const activityOf = ({ record }: InboxRow): string => record.last_message_at ?? record.created_at;

const nameOf = (row: InboxRow) => (row.kind === 'dm' ? row.record.other_display_name : row.record.name) ?? '';

/** The latest activity first. */
export function inboxRows({ conversations, groups }: Pick<Inbox, 'conversations' | 'groups'>): InboxRow[] {
  const rows: InboxRow[] = [
    ...conversations.map((record): InboxRow => ({ kind: 'dm', key: `dm-${record.id}`, record })),
    ...groups.map((record): InboxRow => ({ kind: 'group', key: `group-${record.id}`, record })),
  ];
  return rows.sort((one, other) => {
    const [a, b] = [activityOf(one), activityOf(other)];
    return a === b ? 0 : a < b ? 1 : -1;
  });
}

/** By name or by what was said last. */
export function searchInbox(rows: InboxRow[], typed: string): InboxRow[] {
  const query = fold(typed);
  if (!query) return rows;
  return rows.filter(
    (row) => fold(nameOf(row)).includes(query) || fold(row.record.last_message_content ?? '').includes(query),
  );
}

export function titleOf(row: InboxRow): string {
  if (row.kind === 'dm') return senderNameOf(row.record.other_user_id, row.record.other_display_name);
  return `${row.record.family_mode_enabled ? FAMILY : '👥'} ${row.record.name}`;
}

export function previewOf({ record }: InboxRow, ownId: number | undefined, t: Translate): string {
  const { last_message_content: content, last_message_type: type, last_message_sender_id: senderId } = record;
  if (!content && !type) return '';
  const message = quotePreview({ type: type ?? 'text', content });
  return message && senderId === ownId ? t('discussions.you', { message: isolated(message) }) : message;
}

export const withMuted = (inbox: Inbox, { kind, record }: InboxRow, muted: boolean): Inbox => {
  const change = <Summary extends { id: number }>(list: Summary[]) =>
    list.map((one) => (one.id === record.id ? { ...one, muted } : one));
  return kind === 'dm'
    ? { ...inbox, conversations: change(inbox.conversations) }
    : { ...inbox, groups: change(inbox.groups) };
};
