import { CommonActions } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { friendGroupsApi } from '@/core/api/friendGroupsApi';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { Button } from '@/core/ui/Button';
import { confirm } from '@/core/ui/over/confirm';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { AddMember } from './AddMember';
import { CreatorSettings, SwitchCard } from './CreatorSettings';
import { HelpButton } from './HelpButton';
import { Members } from './Members';
import { useFriendGroup } from './useFriendGroup';

/** A menu can put another group into the open screen; nothing of the first one may stay there. */
export function FriendGroupSettingsScreen(props: ScreenProps<'FriendGroupSettings'>) {
  return <FriendGroupSettings key={props.route.params.roomId} {...props} />;
}

function FriendGroupSettings({ navigation, route }: ScreenProps<'FriendGroupSettings'>) {
  const { roomId } = route.params;
  const { t } = useTranslation();
  const { send } = useSend(t('friendGroupSettings.errorGeneric'));
  const state = useFriendGroup(roomId);
  const { group, busy } = state;

  /** A notification has opened it over another screen than the inbox, and back would lead to where one isn't any more. */
  const closeChat = () =>
    navigation.dispatch((state) => {
      const routes = state.routes.filter(
        ({ name, params }) => !(name === 'Room' && params && 'roomId' in params && params.roomId === roomId),
      );
      return CommonActions.reset({ ...state, routes, index: routes.length - 1 });
    });

  async function leaveGroup(): Promise<void> {
    const title = t('friendGroupSettings.leaveTitle');
    if (!(await confirm({ title, yes: t('friendGroupSettings.leaveConfirm'), isDestructive: true }))) return;
    send(
      (token) => friendGroupsApi.leave(token, roomId),
      () => {
        closeChat();
        navigation.popTo('Discussions');
      },
    );
  }

  const settings = group && (
    <>
      {group.isCreator ? <CreatorSettings state={state} group={group} /> : null}
      {group.room.family_mode_enabled ? (
        <>
          <SwitchCard
            title={`📍 ${t('friendGroupSettings.sharingToggle')}`}
            detail={t('friendGroupSettings.sharingHint')}
            value={state.ownSharing}
            busy={busy}
            onChange={state.toggleSharing}
          />
          <HelpButton groupId={roomId} />
        </>
      ) : null}
      {group.isCreator ? (
        <>
          <Button
            label={t('friendGroupSettings.joinRoomButton')}
            onPress={() => navigation.navigate('AddTicket', { friendGroupId: roomId })}
          />
          <AddMember
            state={state}
            members={group.members}
            onInviteByLink={() => navigation.navigate('Invite', { roomId, roomLabel: group.room.name })}
          />
        </>
      ) : null}
    </>
  );

  return (
    <Members
      state={state}
      group={group}
      navigation={navigation}
      header={settings}
      footer={
        <TextLink color="danger" style={styles.leave} onPress={leaveGroup}>
          {t('friendGroupSettings.leave')}
        </TextLink>
      }
    />
  );
}

const styles = StyleSheet.create({ leave: { textAlign: 'center' } });
