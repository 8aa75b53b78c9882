import { ExplainedBadge } from '@/core/ui/ExplainedBadge';
import { useTranslation } from '@/i18n';

interface KnownMemberBadgeProps {
  inFriendGroup: boolean;
  hasDm: boolean;
}

const kinds = {
  both: { icon: '⭐', text: 'knownRoomMembers.badgeBoth', color: 'success' },
  friendGroup: { icon: '👥', text: 'knownRoomMembers.badgeFriendGroup', color: 'warning' },
  dm: { icon: '💬', text: 'knownRoomMembers.badgeDm', color: 'primary' },
} as const;

/** From where the user knows a member. */
export function KnownMemberBadge({ inFriendGroup, hasDm }: KnownMemberBadgeProps) {
  const { t } = useTranslation();
  if (!inFriendGroup && !hasDm) return null;
  const { icon, text, color } = kinds[inFriendGroup && hasDm ? 'both' : hasDm ? 'dm' : 'friendGroup'];
  const explanation = {
    title: t('knownRoomMembers.badgeExplainTitle'),
    message: t('knownRoomMembers.badgeExplainBody'),
  };
  return <ExplainedBadge icon={icon} text={t(text)} color={color} explanation={explanation} />;
}
