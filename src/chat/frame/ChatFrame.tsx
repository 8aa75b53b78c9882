import { useNavigation } from '@react-navigation/native';
import { startTransition, useLayoutEffect, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ChatMessage, MessageQuote } from '@/core/api/records/chat';
import { zoneHere } from '@/core/format/zones';
import { useClock } from '@/core/hooks/useClock';
import { Contained } from '@/core/ui/Contained';
import { Later } from '@/core/ui/Later';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { KeyboardAvoidingView } from '@/platform/layout/KeyboardAvoidingView';
import { Opened } from '../bubble/opened';
import { feedItems } from '../feed/feedItems';
import { MessageFeed, type BubbleOptions } from '../feed/MessageFeed';
import { Paper } from '../feed/Paper';
import type { ChatPeople } from '../useChatPeople';
import type { OpenChat } from '../useChatRoom';
import { ChosenMessageSheet } from './ChosenMessageSheet';
import { AwaitProvider, useFirstPicture } from './firstPicture';
import { HeaderButton, type HeaderButtonProps } from '@/core/ui/HeaderButton';
import { MessageSearchBar } from './MessageSearchBar';
import { useMessageSearch } from './useMessageSearch';

interface ChatFrameProps {
  chat: OpenChat;
  people: ChatPeople;
  /** Something is still to come that would move them; they wait for it briefly. */
  isAwaited?: boolean;
  /** Those that the user may see here; all of the conversation when not given. */
  messages?: ChatMessage[];
  bubbles: BubbleOptions;

  title: string;
  onPressTitle?: () => void;
  /** The header's buttons in their order, the search among them. */
  buttons: ('search' | HeaderButtonProps)[];

  /** Stands between the header and the messages: banners, strips, a line about the conversation. */
  top?: ReactNode;
  /** In place of "chat.emptyRoom". */
  emptyText?: string;
  /** The messages stand on the rooms' light paper. */
  isOnPaper?: boolean;
  /** Stands between the messages, after every twentieth. */
  feedBanner?: ReactNode;
  /** Floats over the messages, which keep `width` free for it at the side where lines begin. */
  rail?: { width: number; content: ReactNode };
  /** The composer and what belongs to it. */
  bottom: ReactNode;

  onReplyPrivate?: (userId: number, quote: MessageQuote) => void;
  /** Sheets and drawers. */
  children?: ReactNode;
}

/**
 * What every conversation's screen is made of: its header with the search, its messages, and what can be done with
 * them. Whatever changes around the messages leaves them as they are drawn.
 */
export function ChatFrame(props: ChatFrameProps) {
  const { chat, people, bubbles, rail, feedBanner } = props;
  const messages = props.messages ?? chat.messages;
  const { t } = useTranslation();
  const search = useMessageSearch();
  const zone = useClock(() => zoneHere() ?? null);
  const feed = feedItems(messages, { query: search.query, hasBanners: Boolean(feedBanner), zone });
  useChatHeader(props, search.toggle);
  const { isAwaited = false } = props;
  const { hasHistory, isLoadingHistory } = chat;
  const { mayDraw, isSettled, begin } = useFirstPicture({ hasHistory, isLoadingHistory, messages, people, isAwaited });

  const area = (
    <View style={styles.fill}>
      <MessageFeed
        chat={chat}
        mayDraw={mayDraw}
        messages={messages}
        feed={feed}
        query={search.query}
        people={people}
        bubbles={bubbles}
        emptyText={props.emptyText ?? t('chat.emptyRoom')}
        sideInset={rail?.width}
        banner={feedBanner}
      />
      <Contained quiet subject={props.title}>
        {rail?.content}
      </Contained>
    </View>
  );

  return (
    <AwaitProvider value={begin}>
      <Screen>
        <Contained quiet subject={props.title}>
          {props.top}
        </Contained>
        {search.bar && <MessageSearchBar {...search.bar} resultCount={feed.found} />}
        <KeyboardAvoidingView behavior="padding" automaticOffset style={styles.fill}>
          {/* Around the paper: what is opened over it goes by the phone's own theme. */}
          <Opened messages={chat.messages} visible={messages}>
            {props.isOnPaper ? <Paper>{area}</Paper> : area}
          </Opened>
          {props.bottom}
        </KeyboardAvoidingView>
        {isSettled && (
          <Later>
            <ChosenMessageSheet
              chat={chat}
              nameOf={(userId) => people.members.get(userId)?.display_name}
              onReply={(replyingTo) => chat.draft.set({ replyingTo })}
              onReplyPrivate={props.onReplyPrivate}
            />
            <Contained quiet subject={props.title}>
              {props.children}
            </Contained>
          </Later>
        )}
      </Screen>
    </AwaitProvider>
  );
}

function useChatHeader({ title, onPressTitle, buttons }: ChatFrameProps, toggleSearch: () => void): void {
  const { t } = useTranslation();
  const navigation = useNavigation();
  useLayoutEffect(() => {
    const options = {
      title,
      headerTitle: onPressTitle
        ? () => (
            <Pressable accessibilityRole="button" onPress={onPressTitle}>
              <Text numberOfLines={1} style={styles.title}>
                {title}
              </Text>
            </Pressable>
          )
        : undefined,
      headerRight: () => (
        <View style={styles.buttons}>
          {buttons.map((button) =>
            button === 'search' ? (
              <HeaderButton key="search" icon="🔍" label={t('messageSearch.placeholder')} onPress={toggleSearch} />
            ) : (
              <HeaderButton key={button.label} {...button} />
            ),
          )}
        </View>
      ),
    };
    // The title stands there already; the buttons give way to the messages.
    startTransition(() => navigation.setOptions(options));
  }, [navigation, t, title, onPressTitle, buttons, toggleSearch]);
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  title: { fontSize: 17, fontWeight: '600' },
  buttons: { flexDirection: 'row' },
});
