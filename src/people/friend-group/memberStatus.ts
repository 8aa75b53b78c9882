import type { FriendGroupMember } from '@/core/api/records/people';
import { formatRelativeTime } from '@/core/format/dates';
import type { ColorTable } from '@/core/theme/colors';
import type { Translate } from '@/i18n';

export interface MemberStatus {
  color: keyof ColorTable;
  /** It may tell how long ago somebody was there. */
  text: (now: Date) => string;
  /** Only who shows where they are sees where the others are. */
  mapUrl?: string;
}

export function memberStatus(member: FriendGroupMember, viewerShares: boolean, t: Translate): MemberStatus {
  if (!member.position_sharing_enabled) {
    return { color: 'textSecondary', text: () => t('friendGroupSettings.positionNotShared') };
  }
  if (!viewerShares) return { color: 'warning', text: () => t('friendGroupSettings.positionLocked') };
  const { last_known_lat: latitude, last_known_lng: longitude, last_known_at: at } = member;
  return {
    color: 'success',
    text: (now) => (at ? formatRelativeTime(at, t, now) : t('friendGroupSettings.positionVisible')),
    ...(typeof latitude === 'number' &&
      typeof longitude === 'number' && {
        mapUrl: `https://www.google.com/maps/search/?api=1&query=${latitude},${longitude}`,
      }),
  };
}
