import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { senderNameOf } from '@/chat/bubble/quotes';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Avatar } from '@/core/ui/Avatar';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { BlockButton } from './BlockButton';
import { ChallengeCard } from './ChallengeCard';
import { FollowButtons } from './FollowButtons';
import { PrivateChatButtons } from './PrivateChatButtons';
import { ReportButton } from './ReportButton';

/** A notification can put somebody else into the open screen; nothing of the first person may stay there. */
export function UserProfileScreen(props: ScreenProps<'UserProfile'>) {
  return <UserProfile key={props.route.params.userId} {...props} />;
}

function UserProfile(screen: ScreenProps<'UserProfile'>) {
  const { userId, displayName, avatarUrl, role } = screen.route.params;
  const { t } = useTranslation();
  const { user } = useAuth();
  const [isBlocked, setIsBlocked] = useState(false);
  const roles: Record<string, string> = {
    passenger: t('userProfile.rolePassenger'),
    guest: t('userProfile.roleGuest'),
  };

  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <Avatar userId={userId} displayName={displayName} avatarUrl={avatarUrl} size={96} />
        <Text variant="h2" style={styles.name}>
          {senderNameOf(userId, displayName)}
        </Text>
        {role ? <Text color="secondary">{Object.hasOwn(roles, role) ? roles[role] : role}</Text> : null}
        <ChallengeCard userId={userId} />
        {isBlocked ? (
          <Text color="secondary" accessibilityRole="alert" style={styles.name}>
            {t('userProfile.blocked')}
          </Text>
        ) : userId === user?.id ? null : (
          <View style={styles.actions}>
            <FollowButtons {...screen} />
            <PrivateChatButtons {...screen} />
            <ReportButton userId={userId} />
            <BlockButton userId={userId} onBlocked={() => setIsBlocked(true)} />
          </View>
        )}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', gap: 12, padding: spacing.lg },
  name: { textAlign: 'center' },
  actions: { alignSelf: 'stretch', gap: spacing.sm, marginTop: spacing.md },
});
