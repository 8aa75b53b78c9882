import { useState } from 'react';
import type { FriendGroupDetail, FriendGroupMember } from '@/core/api/records/people';
import { friendGroupsApi } from '@/core/api/friendGroupsApi';
import { useAuth } from '@/core/auth/useAuth';
import type { ScreenProps } from '@/core/navigation/routes';
import { showDialog } from '@/core/ui/over/dialog';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { MemberActionsSheet } from './MemberActionsSheet';
import { MemberRow } from './MemberRow';
import { memberStatus } from './memberStatus';
import type { FriendGroup } from './useFriendGroup';

interface MembersProps {
  state: FriendGroup;
  group: FriendGroupDetail;
  navigation: ScreenProps<'FriendGroupSettings'>['navigation'];
}

export function Members({ state, group, navigation }: MembersProps) {
  const { t } = useTranslation();
  const { token } = useAuth();
  const [chosen, setChosen] = useState<FriendGroupMember | null>(null);
  const { ownId, ownSharing, groupId } = state;

  const personOf = ({ id, display_name, avatar_url }: FriendGroupMember) => ({
    userId: id,
    displayName: display_name,
    avatarUrl: avatar_url,
  });

  async function remove({ id }: FriendGroupMember): Promise<void> {
    if (!token) return;
    try {
      await friendGroupsApi.removeMember(token, groupId, id);
      await state.reload();
    } catch (failure) {
      state.fail(failure);
    }
  }

  const askToRemove = (member: FriendGroupMember) =>
    void showDialog({
      title: t('friendGroupSettings.removeMemberTitle'),
      buttons: [
        { label: t('common.cancel'), style: 'cancel' },
        {
          label: t('friendGroupSettings.removeMemberConfirm'),
          style: 'destructive',
          onPress: () => remove(member),
        },
      ],
    });

  return (
    <>
      <Text variant="h3" accessibilityRole="header">
        {t('friendGroupSettings.membersLabel')}
      </Text>
      {group.members.map((member) => (
        <MemberRow
          key={member.id}
          member={member}
          status={group.room.family_mode_enabled && member.id !== ownId ? memberStatus(member, ownSharing, t) : null}
          onPress={() => navigation.navigate('UserProfile', personOf(member))}
          onLongPress={() => setChosen(member)}
        />
      ))}
      <MemberActionsSheet
        visible={chosen !== null}
        onClose={() => setChosen(null)}
        onViewProfile={() => chosen && navigation.navigate('UserProfile', personOf(chosen))}
        onShareContact={() => chosen && navigation.navigate('ForwardMessage', { shareContact: personOf(chosen) })}
        onRemove={chosen && group.isCreator && chosen.id !== ownId ? () => askToRemove(chosen) : undefined}
      />
    </>
  );
}
