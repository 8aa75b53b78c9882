import { useLayoutEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import type { ChatMessage, MessageQuote } from '@/core/api/records/chat';
import type { ScreenProps } from '@/core/navigation/routes';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { KeyboardAvoidingView } from '@/platform/KeyboardAvoidingView';
import { ChosenMessageSheet } from './ChosenMessageSheet';
import { feedItems } from './feed/feedItems';
import { MessageFeed } from './feed/MessageFeed';
import { Paper } from './feed/Paper';
import { HeaderButton } from './HeaderButton';
import { MessageSearchBar } from './MessageSearchBar';
import { ResolveSignalSheet } from './ResolveSignalSheet';
import { RoomComposer } from './room/RoomComposer';
import { RoomDrawer } from './room/RoomDrawer';
import { roomLayout } from './room/roomLayout';
import { useRoomRecords } from './room/useRoomRecords';
import { useChatPeople } from './useChatPeople';
import { useChatRoom } from './useChatRoom';
import { useMessageSearch } from './useMessageSearch';

/** A notification can put another room into the open screen; nothing of the first one may stay there. */
export function RoomScreen(props: ScreenProps<'Room'>) {
  return <Room key={props.route.params.roomId} {...props} />;
}

function Room({ navigation, route }: ScreenProps<'Room'>) {
  const { roomId, flightNumber, flightDate, contextType } = route.params;
  const { t } = useTranslation();
  const chat = useChatRoom({ roomType: 'flight', roomId, flightNumber, flightDate });
  const people = useChatPeople('flight', roomId, chat.messages.at(-1));
  const { room, isOwner, blocked, showsPhotos } = useRoomRecords(roomId);
  const search = useMessageSearch();
  const [replyingTo, setReplyingTo] = useState<MessageQuote | null>(null);
  const [resolving, setResolving] = useState<ChatMessage | null>(null);

  const layout = roomLayout(contextType);
  const messages = blocked.size > 0 ? chat.messages.filter(({ sender_id }) => !blocked.has(sender_id)) : chat.messages;
  const feed = feedItems(messages, { query: search.query });

  const { toggle: toggleSearch } = search;
  useLayoutEffect(() => {
    navigation.setOptions({
      headerTitle: () => (
        <Pressable
          accessibilityRole="button"
          onPress={() => navigation.navigate('RoomAllMembers', { roomId, title: flightNumber })}
        >
          <Text numberOfLines={1} style={styles.title}>
            {flightNumber}
          </Text>
        </Pressable>
      ),
      headerRight: () => <HeaderButton icon="🔍" label={t('messageSearch.placeholder')} onPress={toggleSearch} />,
    });
  }, [navigation, roomId, flightNumber, t, toggleSearch]);

  const openProfile = (userId: number, initialQuote?: MessageQuote) => {
    const { display_name = null, avatar_url = null, role } = people.members.get(userId) ?? {};
    navigation.navigate('UserProfile', {
      userId,
      displayName: display_name,
      avatarUrl: avatar_url,
      role,
      roomId,
      initialQuote,
    });
  };

  return (
    <Screen>
      {search.bar && <MessageSearchBar {...search.bar} resultCount={feed.found} />}
      <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
        <Paper>
          <MessageFeed
            chat={chat}
            messages={messages}
            feed={feed}
            query={search.query}
            people={people}
            bubbles={{
              currentUserId: chat.user?.id,
              hidePhotoInFeed: !showsPhotos,
              onPressSender: openProfile,
              onHelp: chat.handleSignalHelp,
              onResolveSignal: setResolving,
              onOpenComments: (message) => navigation.navigate('CommentThread', { message }),
            }}
          />
        </Paper>
        <RoomComposer
          roomId={roomId}
          layout={layout}
          room={room}
          isOwner={isOwner}
          chat={chat}
          replyingTo={replyingTo}
          onReplyChange={setReplyingTo}
        />
      </KeyboardAvoidingView>
      <ChosenMessageSheet
        chat={chat}
        nameOf={(userId) => people.members.get(userId)?.display_name}
        onReply={setReplyingTo}
        onReplyPrivate={openProfile}
      />
      <ResolveSignalSheet
        message={resolving}
        onClose={() => setResolving(null)}
        onConfirm={(helperUserIds) => {
          if (resolving) chat.handleSignalResolve(resolving.id, helperUserIds);
          setResolving(null);
        }}
      />
      <RoomDrawer {...route.params} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  title: { fontSize: 17, fontWeight: '600' },
});
