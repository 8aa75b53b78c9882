import type { Translate } from '@/i18n';
import { inboxRows, previewOf, searchInbox, titleOf, withMuted, type Inbox } from './inboxRows';

const conversation = (id: number, more: object) => ({ id, other_user_id: 10 + id, muted: false, unread_count: 0, ...more });

const inbox = {
  requests: [],
  invites: [],
  conversations: [
    conversation(1, { other_display_name: 'Élève', created_at: '2026-03-01', last_message_at: '2026-03-05' }),
    conversation(2, { other_display_name: null, created_at: '2026-03-06' }),
  ],
  groups: [
    {
      ...conversation(1, { created_at: '2026-01-01', last_message_at: '2026-03-09', last_message_content: 'À Âge égal' }),
      name: 'Famille',
      family_mode_enabled: true,
    },
  ],
} as unknown as Inbox;

const t: Translate = (key, values) => `${key} ${values?.message}`;
const keys = (typed: string) => searchInbox(inboxRows(inbox), typed).map(({ key }) => key);

test('conversations and groups share one order, where silence counts from the beginning', () => {
  expect(keys('')).toEqual(['group-1', 'dm-2', 'dm-1']);
  expect(inboxRows(inbox).map(titleOf)).toEqual(['👨‍👩‍👧 Famille', 'Passager #12', 'Élève']);
});

test.each([
  [' eleve', ['dm-1']],
  ['age', ['group-1']],
  ['nobody', []],
])('%j finds %j', (typed, found) => expect(keys(typed)).toEqual(found));

test.each([
  [{}, ''],
  [{ last_message_type: 'image', last_message_content: 'secure:4', last_message_sender_id: 8 }, '📷 Photo'],
  [{ last_message_content: 'Bonjour', last_message_sender_id: 7 }, 'discussions.you \u2068Bonjour\u2069'],
])('%j previews %j', (last, text) => {
  const [row] = inboxRows({ conversations: [conversation(3, last)] as never, groups: [] });
  expect(previewOf(row!, 7, t)).toBe(text);
});

test('a muted group leaves the conversation of the same number alone', () => {
  const [group] = inboxRows(inbox);
  const after = withMuted(inbox, group!, true);
  expect([after.groups[0]!.muted, after.conversations[0]!.muted]).toEqual([true, false]);
});
