/*
 * Builds the chat of a sub-group from the shared chat parts. The room hook gives the conversation,
 * the people hook takes it to give the members, and ChatFrame draws both with the composer, search
 * and a way to the photos.
 */
import { StyleSheet } from 'react-native';
import { ChatComposer } from '@/chat/composer/ChatComposer';
import { ChatFrame } from '@/chat/frame/ChatFrame';
import { useMemberProfile } from '@/chat/frame/useMemberProfile';
import { useChatPeople } from '@/chat/useChatPeople';
import { useChatRoom } from '@/chat/useChatRoom';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';

/** A notification can put another sub-group into the open screen; nothing of the first one may stay there. */
export function GroupChatScreen(props: ScreenProps<'GroupChat'>) {
  // A new key makes React drop the inner component with its state and effects and mount a fresh
  // one for the other group.
  return <GroupChat key={props.route.params.groupId} {...props} />;
}

function GroupChat({ navigation, route }: ScreenProps<'GroupChat'>) {
  const { groupId, groupName } = route.params;
  const { t } = useTranslation();
  const chat = useChatRoom({ roomType: 'group', roomId: groupId });
  const people = useChatPeople('group', groupId, chat);
  const openProfile = useMemberProfile(people);

  // Until the members are read, a no-break space holds the line's height, so the chat doesn't jump
  // when the count appears.
  return (
    <ChatFrame
      chat={chat}
      people={people}
      bubbles={{ onPressSender: doNothing }}
      title={`👥 ${groupName}`}
      buttons={[
        'search',
        {
          icon: '🖼️',
          label: t('nav.photos'),
          onPress: () => navigation.navigate('Photos', { roomId: groupId, roomType: 'group', title: groupName }),
        },
      ]}
      top={
        <Text color="secondary" numberOfLines={2} style={styles.subtitle}>
          {people.isRead ? t('chat.groupSubtitle', { count: people.members.size }) : '\u00a0'}
        </Text>
      }
      bottom={
        <ChatComposer
          chat={chat}
          allowVoice
          onSendVoice={chat.handleSendVoice}
        />
      }
      onReplyPrivate={openProfile}
    />
  );
}

/**
 * A press on a sender has no effect here; the profile opens through onReplyPrivate instead.
 */
const doNothing = () => {};

const styles = StyleSheet.create({
  subtitle: { paddingHorizontal: spacing.md, paddingVertical: spacing.xs, fontSize: 12, textAlign: 'center' },
});
