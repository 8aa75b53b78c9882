import type { RoomInvite } from '@/core/api/records/rooms';
import type { Translate } from '@/i18n';
import { API_BASE_URL } from '@/platform/settings';

interface InvitePlace {
  /** The invite leads to a request to follow its author. */
  isFollow: boolean;
  roomLabel: string;
}

const joinLink = (code: string) => `${API_BASE_URL}/join/${encodeURIComponent(code)}`;

export function explainInvite(t: Translate, { invite_type }: RoomInvite, isFollow: boolean): string {
  if (isFollow) return t('invite.explainFollow');
  if (invite_type === 'private') return t('invite.explainPrivate');
  return t(invite_type === 'public' ? 'invite.explainPublic' : 'invite.explainRoom');
}

export function inviteMessage(t: Translate, { code, invite_type }: RoomInvite, { isFollow, roomLabel }: InvitePlace) {
  if (invite_type === 'private') return t('invite.shareMessagePrivate', { code });
  if (invite_type !== 'public') return t('invite.shareMessageRoom', { code, roomLabel });
  const url = joinLink(code);
  return t(isFollow ? 'invite.shareMessageFollow' : 'invite.shareMessagePublic', { url, code });
}
