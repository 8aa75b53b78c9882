import { useState } from 'react';
import { friendGroupsApi } from '@/core/api/friendGroupsApi';
import { isSilent } from '@/core/api/unanswered';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { useTranslation } from '@/i18n';

export type FriendGroup = ReturnType<typeof useFriendGroup>;

type Setting = 'name' | 'familyMode' | 'pause' | 'sharing';

/** A friend group and what changes it; each change counts once the group has been read again. */
export function useFriendGroup(groupId: number) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const loaded = useLoaded(['friend-group', groupId], (access) => friendGroupsApi.get(access, groupId));
  const { busy, send } = useSend(t('friendGroupSettings.errorGeneric'));
  const [changing, setChanging] = useState<Setting | null>(null);
  // Who is no longer in the group sees nothing of it; a bad line takes nothing away.
  const group = loaded.failure && !isSilent(loaded.failure) ? undefined : loaded.data;

  const set = (setting: Setting, write: (token: string) => Promise<unknown>) =>
    send((token) => {
      setChanging(setting);
      return write(token);
    }, loaded.reload);

  const ownSharing = group?.members.find(({ id }) => id === user?.id)?.position_sharing_enabled === true;

  return {
    groupId,
    group,
    failure: loaded.failure,
    reload: loaded.reload,
    ownId: user?.id,
    ownSharing,
    busy,
    savingName: busy && changing === 'name',
    saveName: (name: string) =>
      name.trim() ? set('name', (access) => friendGroupsApi.update(access, groupId, { name: name.trim() })) : undefined,
    toggleFamilyMode: () =>
      group &&
      set('familyMode', (access) =>
        friendGroupsApi.setFamilyMode(access, groupId, !group.room.family_mode_enabled),
      ),
    togglePause: () =>
      group && set('pause', (access) => friendGroupsApi.setPaused(access, groupId, !group.room.paused_at)),
    toggleSharing: () => set('sharing', (access) => friendGroupsApi.setPositionSharing(access, groupId, !ownSharing)),
  };
}
