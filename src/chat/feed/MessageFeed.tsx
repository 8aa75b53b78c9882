import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { useNavigation } from '@react-navigation/native';
import { startTransition, useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { errorMessage } from '@/core/api/errorTexts';
import type { ChatMessage, MessageMetadata } from '@/core/api/records/chat';
import { isSilent } from '@/core/api/unanswered';
import { useRightToLeft } from '@/core/hooks/useRightToLeft';
import { spacing } from '@/core/theme/scales';
import { EmptyState } from '@/core/ui/EmptyState';
import { Later } from '@/core/ui/Later';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Loading } from '@/core/ui/Loading';
import { useTranslation } from '@/i18n';
import { followingEnd } from '@/platform/motion/followingEnd';
import { keyboardHabits } from '@/platform/layout/keyboardHabits';
import { InViewProvider } from '../bubble/inView';
import { MessageBubble, type MessageBubbleProps } from '../bubble/MessageBubble';
import { useWidestBeside, WidestProvider } from '../bubble/widest';
import { ScrollToBottomButton } from './ScrollToBottomButton';
import type { ChatPeople } from '../useChatPeople';
import type { ChatRoomState } from '../useChatRoom';
import { useScrollToBottom } from './useScrollToBottom';
import { ChatWatermark } from './ChatWatermark';
import { ConnectionNotice } from './ConnectionNotice';
import { DaySeparator } from './DaySeparator';
import { feedItemKey, isSameFeedItem, likenessOf, type Feed, type FeedMessage, type RoomFeedItem } from './feedItems';
import { holdPlace } from './holdPlace';
import { BURST, comesInBursts } from './messageRuns';
import { askForStillness } from './stillness';

/** What a screen makes of its bubbles beyond what every chat does with them. */
export type BubbleOptions = Pick<
  MessageBubbleProps,
  'currentUserId' | 'hidePhotoInFeed' | 'onPressSender' | 'onHelp' | 'onResolveSignal' | 'onOpenComments'
>;

interface MessageFeedProps {
  chat: ChatRoomState;
  /** Off while something is still to come that would move the messages. */
  mayDraw: boolean;
  /** The messages that the user may see here, whatever is being searched for. */
  messages: ChatMessage[];
  feed: Feed;
  query: string | null;
  people: ChatPeople;
  bubbles: BubbleOptions;
  /** Said while there is no message at all. */
  emptyText: string;
  /** Room kept free beside the messages, at the side where lines begin. */
  sideInset?: number;
  /** Stands between the messages at the feed's banner places. */
  banner?: ReactNode;
}

/**
 * The list library keeps the sizes of all rows, and with them the screen, for as long as there is the function that
 * names them. Written inside the component, it would be one for all conversations: the compiler lifts it out.
 */
const createKeyOf = () => (item: RoomFeedItem) => feedItemKey(item);

/** The messages of a conversation, with what floats over them. */
export function MessageFeed(props: MessageFeedProps) {
  const { chat, mayDraw, messages, feed, query, people, bubbles, emptyText, sideInset = 0, banner } = props;
  const { t } = useTranslation();
  const insetSide = useRightToLeft() ? 'paddingRight' : 'paddingLeft';
  const widest = useWidestBeside(2 * spacing.lg + sideInset);
  const navigation = useNavigation();
  const list = useRef<LegendListRef>(null);
  const [isDrawn, setIsDrawn] = useState(false);
  const [keyOf] = useState(createKeyOf);
  const inView = useRef<readonly number[]>([]);
  const [isInView] = useState(() => (id: number) => inView.current.includes(id));
  const [activeVideo, setActiveVideo] = useState<number | null>(null);
  const { user, hasOlderMessages, loadOlderMessages } = chat;
  // A list that opens is at its end; it moves there softly only for what comes in later.
  const newest = messages.at(-1)?.id;
  const [firstNewest, setFirstNewest] = useState<number>();
  if (mayDraw && firstNewest === undefined && newest !== undefined) setFirstNewest(newest);
  const { isAtBottom, unreadCount, handleViewableItemsChanged, scrollToBottom } = useScrollToBottom(
    list,
    messages,
    user?.id,
  );

  // What was written in one breath before the conversation opened stands still.
  const isRunningPast = isAtBottom && newest !== firstNewest && comesInBursts(messages);

  // Older messages can take the sender's name off the first row; the rows below it must stay where they are.
  const firstRow = useRef<string>(undefined);
  useEffect(() => {
    const first = feed.items.find((item) => item.kind === 'message');
    firstRow.current = first && feedItemKey(first);
  });
  const [mayHold] = useState(
    () => (item: RoomFeedItem) => item.kind === 'message' && feedItemKey(item) !== firstRow.current,
  );
  const [holdRead] = useState(() => () => holdPlace(list.current, mayHold));
  const [isHeld, setIsHeld] = useState(false);
  const [glide] = useState(() => followingEnd.createGlide({ onHold: setIsHeld, onRest: holdRead }));

  const openContact = ({ contactUserId, displayName, avatarUrl }: MessageMetadata) => {
    if (contactUserId) navigation.navigate('UserProfile', { userId: contactUserId, displayName, avatarUrl });
  };
  const openDatingProfile = (userId: number) => navigation.navigate('DatingProfileView', { userId });

  const bubble = ({ message, continuesSender, album }: FeedMessage) => {
    const sender = people.members.get(message.sender_id);
    const match = people.compatible.get(message.sender_id);
    return (
      <MessageBubble
        {...bubbles}
        message={message}
        isOwn={message.sender_id === user?.id}
        continuesSender={continuesSender}
        senderName={sender?.display_name}
        senderAvatarUrl={sender?.avatar_url}
        senderColorKey={sender?.bubble_color}
        senderLanguage={sender?.preferred_language}
        isActiveVideo={message.id === activeVideo}
        datingMatchPercent={match?.matchPercent}
        datingRelationshipIntent={match?.relationshipIntent}
        albumSiblings={album}
        onPressContact={openContact}
        onPressDatingBadge={openDatingProfile}
        onLongPress={chat.setSelectedMessage}
        onReact={chat.handleReact}
        onRetrySend={chat.retrySend}
        onDiscardSend={chat.discardSend}
      />
    );
  };

  const renderItem = ({ item }: { item: RoomFeedItem }) => {
    if (item.kind === 'message') return bubble(item);
    if (item.kind === 'day') return <DaySeparator date={item.date} />;
    return item.kind === 'banner' ? banner : <View style={styles.end} />;
  };

  return (
    <View style={styles.area}>
      <Later>
        <ChatWatermark />
      </Later>
      {!mayDraw || feed.isSilent || feed.found === 0 ? (
        <View style={[styles.list, { paddingStart: sideInset }]}>
          {!mayDraw && chat.hasHistory ? (
            <Loading />
          ) : feed.isSilent ? (
            <Silence chat={chat} emptyText={emptyText} />
          ) : (
            <EmptyState icon="🔍" text={t('chat.searchEmpty')} />
          )}
        </View>
      ) : (
        <InViewProvider value={isInView}>
          <WidestProvider value={widest}>
            <LegendList
              // What was written before the first page came has to find itself at the end of it.
              key={chat.hasHistory ? 'whole' : 'begun'}
              ref={list}
              data={feed.items}
              dataKey={query?.trim() || undefined}
              keyExtractor={keyOf}
              getItemType={likenessOf}
              itemsAreEqual={isSameFeedItem}
              renderItem={renderItem}
              // The list draws a row again only when its item or this changes.
              extraData={renderItem}
              recycleItems
              estimatedItemSize={88}
              // At first, and while lines run past, only what is seen; else also the rows that the next movement shows.
              drawDistance={isDrawn && !isRunningPast ? 250 : 0}
              // Left alone, the list first moves to its new end and then draws what stands there, which takes twice as long.
              alwaysRender={isDrawn && isRunningPast ? { bottom: BURST } : undefined}
              onLoad={() => startTransition(() => setIsDrawn(true))}
              alignItemsAtEnd
              initialScrollAtEnd
              // Further up it would look for its end after each row that it measures, and no finger may lose its hold.
              maintainScrollAtEnd={isAtBottom && !isHeld && { animated: followingEnd.isAnimated && newest !== firstNewest }}
              maintainScrollAtEndThreshold={0.3}
              maintainVisibleContentPosition={{ data: true, shouldRestorePosition: mayHold }}
              onScrollEndDrag={holdRead}
              onMomentumScrollEnd={holdRead}
              onStartReachedThreshold={0.4}
              onStartReached={() => {
                if (hasOlderMessages) void loadOlderMessages();
              }}
              onScroll={() => {
                askForStillness();
                glide(list.current?.getScrollableNode(), newest);
              }}
              viewabilityConfig={{ itemVisiblePercentThreshold: 60 }}
              onViewableItemsChanged={({ viewableItems }) => {
                const viewed = viewableItems.flatMap(({ item }) => (item.kind === 'message' ? [item.message] : []));
                inView.current = viewed.map(({ id }) => id);
                const isAtEnd =
                  viewableItems.some(({ item }) => item.kind === 'end') || list.current?.getState().isFollowingEnd;
                // What a search has found ends elsewhere.
                chat.handleMessagesInView(inView.current, isAtEnd && query === null);
                const video = viewed.find(({ type }) => type === 'video')?.id ?? null;
                // Even the same value would have React draw the feed once more.
                if (video !== activeVideo) setActiveVideo(video);
                handleViewableItemsChanged(
                  viewed.map(({ id }) => ({ item: { id }, isViewable: true })),
                  isAtEnd,
                );
              }}
              {...keyboardHabits('interactive')}
              style={styles.list}
              contentContainerStyle={{ ...contentPadding, [insetSide]: spacing.lg + sideInset }}
            />
          </WidestProvider>
        </InViewProvider>
      )}
      <ConnectionNotice isLoadingOlder={chat.isLoadingOlder} />
      <ScrollToBottomButton visible={!isAtBottom} unreadCount={unreadCount} onPress={scrollToBottom} />
    </View>
  );
}

function Silence({ chat, emptyText }: Pick<MessageFeedProps, 'chat' | 'emptyText'>) {
  const { t } = useTranslation();
  if (chat.isLoadingHistory) return <Loading />;
  if (chat.hasHistory) return <EmptyState icon="👋" text={emptyText} />;
  const { historyFailure, reloadHistory } = chat;
  const fallback = t('common.errorServerUnreachable');
  if (isSilent(historyFailure))
    return <LoadFailure failure={historyFailure} fallback={fallback} onRetry={reloadHistory} />;
  // Whoever was removed, or whose conversation is gone, would only hear the same again.
  return <EmptyState icon="🚪" text={errorMessage(historyFailure, fallback)} />;
}

// In the browser the list knows only the plain names of these.
const contentPadding = { paddingTop: spacing.lg, paddingLeft: spacing.lg, paddingRight: spacing.lg };

const styles = StyleSheet.create({
  area: { flex: 1 },
  list: { flex: 1 },
  end: { height: spacing.lg },
});
