import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChatComposer } from '@/chat/ChatComposer';
import { ChosenMessageSheet } from '@/chat/ChosenMessageSheet';
import { feedItems } from '@/chat/feed/feedItems';
import { MessageFeed } from '@/chat/feed/MessageFeed';
import { HeaderButton } from '@/chat/HeaderButton';
import { MessageSearchBar } from '@/chat/MessageSearchBar';
import { useChatPeople } from '@/chat/useChatPeople';
import { useChatRoom } from '@/chat/useChatRoom';
import { useMessageSearch } from '@/chat/useMessageSearch';
import type { MessageQuote } from '@/core/api/records/chat';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { KeyboardAvoidingView } from '@/platform/KeyboardAvoidingView';

/** A notification can put another sub-group into the open screen; nothing of the first one may stay there. */
export function GroupChatScreen(props: ScreenProps<'GroupChat'>) {
  return <GroupChat key={props.route.params.groupId} {...props} />;
}

function GroupChat({ navigation, route }: ScreenProps<'GroupChat'>) {
  const { groupId, groupName } = route.params;
  const { t } = useTranslation();
  const chat = useChatRoom({ roomType: 'group', roomId: groupId });
  const people = useChatPeople('group', groupId, chat.messages.at(-1));
  const search = useMessageSearch();
  const [replyingTo, setReplyingTo] = useState<MessageQuote | null>(null);
  const feed = feedItems(chat.messages, { query: search.query });

  const { toggle: toggleSearch } = search;
  useLayoutEffect(() => {
    navigation.setOptions({
      title: `👥 ${groupName}`,
      headerRight: () => (
        <View style={styles.buttons}>
          <HeaderButton icon="🔍" label={t('messageSearch.placeholder')} onPress={toggleSearch} />
          <HeaderButton
            icon="🖼️"
            label={t('nav.photos')}
            onPress={() => navigation.navigate('Photos', { roomId: groupId, roomType: 'group', title: groupName })}
          />
        </View>
      ),
    });
  }, [navigation, groupId, groupName, t, toggleSearch]);

  return (
    <Screen>
      <Text color="secondary" numberOfLines={1} style={styles.subtitle}>
        {t('chat.groupSubtitle', { count: people.members.size })}
      </Text>
      {search.bar && <MessageSearchBar {...search.bar} resultCount={feed.found} />}
      <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
        <MessageFeed
          chat={chat}
          messages={chat.messages}
          feed={feed}
          query={search.query}
          people={people}
          bubbles={{ onPressSender: doNothing }}
        />
        <ChatComposer
          chat={chat}
          replyingTo={replyingTo}
          onReplyChange={setReplyingTo}
          allowVoice
          onSendVoice={chat.handleSendVoice}
        />
      </KeyboardAvoidingView>
      <ChosenMessageSheet
        chat={chat}
        nameOf={(userId) => people.members.get(userId)?.display_name}
        onReply={setReplyingTo}
        onReplyPrivate={(userId, initialQuote) => {
          const { display_name = null, avatar_url = null } = people.members.get(userId) ?? {};
          navigation.navigate('UserProfile', { userId, displayName: display_name, avatarUrl: avatar_url, initialQuote });
        }}
      />
    </Screen>
  );
}

const doNothing = () => {};

const styles = StyleSheet.create({
  fill: { flex: 1 },
  buttons: { flexDirection: 'row' },
  subtitle: { paddingHorizontal: spacing.md, paddingVertical: spacing.xs, fontSize: 12, textAlign: 'center' },
});
