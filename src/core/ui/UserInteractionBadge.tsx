import { Pressable, StyleSheet } from 'react-native';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useTranslation } from '@/i18n';
import { showDialog } from './dialog';
import { Text } from './Text';

export interface UserInteractionBadgeProps {
  hasDm?: boolean;
  sharesRoom?: boolean;
}

const kinds = {
  both: { icon: '⭐', text: 'userSearch.badgeBoth', color: 'success' },
  dm: { icon: '💬', text: 'userSearch.badgeDm', color: 'primary' },
  room: { icon: '🤝', text: 'userSearch.badgeRoom', color: 'warning' },
} as const;

/** Where the user has met somebody before; a press explains the colours. Stands beside a pressable row, not in it. */
export function UserInteractionBadge({ hasDm, sharesRoom }: UserInteractionBadgeProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  if (!hasDm && !sharesRoom) return null;
  const { icon, text, color } = kinds[hasDm && sharesRoom ? 'both' : hasDm ? 'dm' : 'room'];
  return (
    <Pressable
      accessibilityRole="button"
      hitSlop={6}
      onPress={() =>
        void showDialog({ title: t('userSearch.badgeExplainTitle'), message: t('userSearch.badgeExplainBody') })
      }
      style={[styles.badge, { backgroundColor: `${colors[color]}22`, borderColor: colors[color] }]}
    >
      <Text style={styles.text}>
        {icon} {t(text)}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  badge: { alignSelf: 'flex-start', paddingHorizontal: spacing.sm, paddingVertical: 2, borderWidth: 1, borderRadius: radius.pill },
  text: { fontSize: 12 },
});
