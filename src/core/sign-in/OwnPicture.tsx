import { StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';

interface OwnPictureProps {
  size: number;
  /** What a press does, or what is going on. */
  caption: string;
  busy: boolean;
  onPress: () => unknown;
}

/** The user's own picture, to be pressed for another one. */
export function OwnPicture({ size, caption, busy, onPress }: OwnPictureProps) {
  const { colors } = useTheme();
  const { user } = useAuth();
  return (
    <Press
      label={caption}
      accessibilityState={{ disabled: busy, busy }}
      disabled={busy}
      onPress={() => void onPress()}
      style={styles.button}
    >
      <View style={busy && styles.busy}>
        <Avatar userId={user?.id} displayName={user?.display_name} avatarUrl={user?.avatar_url} size={size} />
        <View style={[styles.badge, { backgroundColor: colors.primary, borderColor: colors.background }]}>
          <Text style={styles.badgeIcon}>📷</Text>
        </View>
      </View>
      <Text color="link">{caption}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', gap: spacing.sm, padding: spacing.sm },
  busy: { opacity: 0.5 },
  badge: {
    position: 'absolute',
    end: 0,
    bottom: 0,
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: radius.pill,
  },
  badgeIcon: { fontSize: 15 },
});
