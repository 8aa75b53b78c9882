import type { FriendGroupMember } from '@/core/api/records/people';
import type { Translate } from '@/i18n';
import { memberStatus } from './memberStatus';

const t: Translate = (key, values) => [key.split('.').at(-1), values?.count].join(' ').trim();
const now = 1_800_000_000_000;

const at = new Date(now - 90 * 60_000).toISOString();
const place = { last_known_lat: 48.5, last_known_lng: 0 };
const nowhere = { last_known_lat: null, last_known_lng: null };

test.each([
  ['who shares nothing', { position_sharing_enabled: false, ...place }, true, 'positionNotShared', false],
  ['to who does not share', { position_sharing_enabled: true, ...place, last_known_at: at }, false, 'positionLocked', false],
  ['between two who share', { position_sharing_enabled: true, ...place, last_known_at: at }, true, 'hoursAgo 2', true],
  ['a time without a place', { position_sharing_enabled: true, ...nowhere, last_known_at: at }, true, 'hoursAgo 2', false],
  ['a place without a time', { position_sharing_enabled: true, ...place, last_known_at: null }, true, 'positionVisible', true],
])('%s', (_, member, viewerShares, text, hasMap) => {
  const status = memberStatus(member as FriendGroupMember, viewerShares, t);
  expect(status.text(new Date(now))).toBe(text);
  expect(status.mapUrl).toBe(hasMap ? 'https://www.google.com/maps/search/?api=1&query=48.5,0' : undefined);
});
