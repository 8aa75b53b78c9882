import { useTranslation } from '@/i18n';
import { ExplainedBadge } from './ExplainedBadge';

interface UserInteractionBadgeProps {
  hasDm?: boolean;
  sharesRoom?: boolean;
}

const kinds = {
  both: { icon: '⭐', text: 'userSearch.badgeBoth', color: 'success' },
  dm: { icon: '💬', text: 'userSearch.badgeDm', color: 'primary' },
  room: { icon: '🤝', text: 'userSearch.badgeRoom', color: 'warning' },
} as const;

/** Where the user has met somebody before. */
export function UserInteractionBadge({ hasDm, sharesRoom }: UserInteractionBadgeProps) {
  const { t } = useTranslation();
  if (!hasDm && !sharesRoom) return null;
  const { icon, text, color } = kinds[hasDm && sharesRoom ? 'both' : hasDm ? 'dm' : 'room'];
  const explanation = { title: t('userSearch.badgeExplainTitle'), message: t('userSearch.badgeExplainBody') };
  return <ExplainedBadge icon={icon} text={t(text)} color={color} explanation={explanation} />;
}
