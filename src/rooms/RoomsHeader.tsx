import { Pressable, StyleSheet, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useColumnWidth } from '@/core/ui/AppColumn';
import { Avatar } from '@/core/ui/Avatar';
import { RoamingMascot } from '@/core/ui/RoamingMascot';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { HEADER_EDGE } from '@/platform/layout/headerEdge';
import { useAccountSwitch } from './useAccountSwitch';

interface HeaderSideProps {
  navigation: ScreenProps<'Rooms'>['navigation'];
}

const WIDTH_WITH_TITLE = 340;
const OTHER_ACCOUNT_WIDTH = 38;

/** Whether the title fits between the buttons; they matter more. */
export function useTitleSpace(): boolean {
  const { fontScale } = useTheme();
  const { firstOther } = useAccountSwitch();
  const width = useColumnWidth();
  return width >= (WIDTH_WITH_TITLE + (firstOther ? OTHER_ACCOUNT_WIDTH : 0)) * fontScale;
}

export function HeaderMascot({ navigation }: HeaderSideProps) {
  const { user } = useAuth();
  return user ? (
    <View style={styles.mascot}>
      <RoamingMascot
        accessory="✈️"
        croquettesCount={user.croquettes_count ?? 0}
        onPress={() => navigation.navigate('Zindo')}
      />
    </View>
  ) : null;
}

export function HeaderButtons({ navigation }: HeaderSideProps) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const { firstOther, switchTo } = useAccountSwitch();
  if (!user) return null;
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('rooms.messagingButtonLabel')}
        hitSlop={4}
        style={styles.messages}
        onPress={() => navigation.navigate('Discussions')}
      >
        <Text style={styles.icon}>💬</Text>
        <Text color="secondary" numberOfLines={1} style={styles.caption}>
          {t('rooms.messagingButtonLabel')}
        </Text>
      </Pressable>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('nav.wallet')}
        hitSlop={4}
        onPress={() => navigation.navigate('Wallet')}
      >
        <Text style={styles.icon}>🎒</Text>
      </Pressable>
      {firstOther ? (
        <Pressable
          key={firstOther.id}
          accessibilityRole="button"
          accessibilityLabel={firstOther.user.display_name ?? String(firstOther.id)}
          hitSlop={4}
          style={styles.otherAccount}
          onPress={() => switchTo(firstOther)}
        >
          <Avatar
            userId={firstOther.user.id}
            displayName={firstOther.user.display_name}
            avatarUrl={firstOther.user.avatar_url}
            size={26}
          />
        </Pressable>
      ) : null}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('nav.profile')}
        hitSlop={4}
        onPress={() => navigation.navigate('Profile')}
      >
        <Avatar userId={user.id} displayName={user.display_name} avatarUrl={user.avatar_url} size={32} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  mascot: { marginStart: HEADER_EDGE },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  messages: { alignItems: 'center', marginEnd: spacing.xs },
  icon: { fontSize: 20 },
  caption: { fontSize: 10 },
  otherAccount: { opacity: 0.6 },
});
