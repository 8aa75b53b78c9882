import { StyleSheet, View } from 'react-native';
import type { AuthUser } from '@/core/api/records/account';
import { shareText } from '@/core/links/shareText';
import { OwnPicture } from '@/core/sign-in/OwnPicture';
import { useAvatarChange } from '@/core/sign-in/useAvatarChange';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Press } from '@/core/ui/Press';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

export function ProfileHead({ user }: { user: AuthUser }) {
  const { t } = useTranslation();
  const { busy, choose } = useAvatarChange();
  return (
    <View style={styles.head}>
      <OwnPicture
        size={88}
        caption={t(busy ? 'profile.uploading' : 'profile.changePhoto')}
        busy={busy}
        onPress={choose}
      />
      <Text style={styles.points}>{`🐾 ${t('common.croquette', { count: user.croquettes_count ?? 0 })}`}</Text>
      {user.orvane_id ? <OrvaneId id={user.orvane_id} /> : null}
    </View>
  );
}

function OrvaneId({ id }: { id: string }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <Press
      label={`${t('profile.orvaneIdLabel')} ${id}, ${t('profile.orvaneIdShare')}`}
      onPress={() => void shareText(id).catch(() => {})}
      style={[styles.id, { backgroundColor: colors.surface, borderColor: colors.primary }]}
    >
      <View style={styles.idTexts}>
        <Text variant="caption" color="secondary">
          {t('profile.orvaneIdLabel')}
        </Text>
        <Text numberOfLines={1} adjustsFontSizeToFit style={styles.idValue}>
          {id}
        </Text>
      </View>
      <Text color="link" style={styles.share}>
        {t('profile.orvaneIdShare')}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: spacing.sm },
  points: { fontSize: 17, fontWeight: '600' },
  id: {
    alignSelf: 'stretch',
    // On a narrow phone the way to share it goes below: nobody can use half an id.
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: spacing.md,
    rowGap: spacing.sm,
    marginTop: spacing.sm,
    paddingHorizontal: spacing.md,
    paddingVertical: 12,
    borderWidth: 1,
    borderRadius: radius.lg,
  },
  idTexts: { gap: 2 },
  idValue: { fontSize: 22, fontWeight: '700', letterSpacing: 3 },
  share: { fontSize: 15, fontWeight: '600' },
});
