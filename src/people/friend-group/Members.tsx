import { useState, type ReactElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FriendGroupDetail, FriendGroupMember } from '@/core/api/records/people';
import { friendGroupsApi } from '@/core/api/friendGroupsApi';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { confirm } from '@/core/ui/over/confirm';
import { ListPage } from '@/core/ui/ListPage';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { KeyboardAvoidingView } from '@/platform/layout/KeyboardAvoidingView';
import { MemberActionsSheet } from './MemberActionsSheet';
import { MemberRow } from './MemberRow';
import { memberStatus } from './memberStatus';
import type { FriendGroup } from './useFriendGroup';

interface MembersProps {
  state: FriendGroup;
  group: FriendGroupDetail | undefined;
  navigation: ScreenProps<'FriendGroupSettings'>['navigation'];
  /** Above the members, and below them. */
  header: ReactNode;
  footer: ReactElement;
}

/** The page of a group: its members, who may be hundreds, between what is set and how it is left. */
export function Members({ state, group, navigation, header, footer }: MembersProps) {
  const { t } = useTranslation();
  const { send } = useSend(t('friendGroupSettings.errorGeneric'), { several: true });
  const [chosen, setChosen] = useState<FriendGroupMember | null>(null);
  const { ownId, ownSharing, groupId } = state;

  const personOf = ({ id, display_name, avatar_url }: FriendGroupMember) => ({
    userId: id,
    displayName: display_name,
    avatarUrl: avatar_url,
  });

  async function askToRemove({ id }: FriendGroupMember): Promise<void> {
    const title = t('friendGroupSettings.removeMemberTitle');
    if (!(await confirm({ title, yes: t('friendGroupSettings.removeMemberConfirm'), isDestructive: true }))) return;
    send((token) => friendGroupsApi.removeMember(token, groupId, id), state.reload);
  }

  return (
    <>
      <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
        <ListPage
          loaded={state}
          failureText={t('friendGroupSettings.errorGeneric')}
          rows={group?.members}
          keyOf={({ id }) => id}
          renderRow={(member) => (
            <MemberRow
              member={member}
              status={group?.room.family_mode_enabled && member.id !== ownId ? memberStatus(member, ownSharing, t) : null}
              onPress={() => navigation.navigate('UserProfile', personOf(member))}
              onMore={() => setChosen(member)}
            />
          )}
          header={
            <View style={styles.header}>
              {header}
              <Text variant="h3">{t('friendGroupSettings.membersLabel')}</Text>
            </View>
          }
          footer={footer}
          empty={{ text: '' }}
          contentStyle={styles.list}
        />
      </KeyboardAvoidingView>
      <MemberActionsSheet
        visible={chosen !== null}
        onClose={() => setChosen(null)}
        onViewProfile={() => chosen && navigation.navigate('UserProfile', personOf(chosen))}
        onShareContact={() => chosen && navigation.navigate('ForwardMessage', { shareContact: personOf(chosen) })}
        onRemove={chosen && group?.isCreator && chosen.id !== ownId ? () => askToRemove(chosen) : undefined}
      />
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: { gap: spacing.md },
  list: { gap: spacing.md },
});
