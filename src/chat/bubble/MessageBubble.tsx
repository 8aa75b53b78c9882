import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { ChatMessage } from '@/core/api/records/chat';
import { useAuth } from '@/core/auth/useAuth';
import { radius, spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Avatar } from '@/core/ui/Avatar';
import { Contained } from '@/core/ui/Contained';
import { useTranslation } from '@/i18n';
import { BareTouch, BareView, HoldArea } from '@/platform/layout/bare';
import { Body, type ShownMessage } from './Body';
import { detailsOf } from './details';
import { Footer } from './Footer';
import { frameStyle } from './frame';
import { QuoteBlock } from './QuoteBlock';
import { quotePreview } from './quotes';
import { isDrawnAlready } from './redraw';
import { SenderLine } from './SenderLine';
import { useMessageTranslation } from './useMessageTranslation';
import { resolveBubbleColor } from './bubbleColors';
import { resolveSignalLabel } from './signalLabel';
import { bubbleWidth } from './widest';

export interface MessageBubbleProps extends ShownMessage {
  /** The row above is by the same sender and just as old: their name and picture are not said again. */
  continuesSender?: boolean;
  senderName?: string | null;
  senderAvatarUrl?: string | null;
  senderColorKey?: string | null;
  senderLanguage?: string | null;
  datingMatchPercent?: number;
  datingRelationshipIntent?: string;
  /** On the first picture of an album: all of its pictures, in order. */
  albumSiblings?: ChatMessage[];
  /** A bubble is drawn again when a property changes, so every handler must stay the same function. */
  onLongPress: (message: ChatMessage) => void;
  onPressSender: (senderId: number) => void;
  onReact?: (messageId: number, emoji: string) => void;
  onOpenComments?: (message: ChatMessage) => void;
  onPressDatingBadge?: (senderId: number) => void;
  onRetrySend?: (messageId: number) => void;
  onDiscardSend?: (messageId: number) => void;
}

export const MessageBubble = memo(function MessageBubble(props: MessageBubbleProps) {
  return (
    <Contained subject={props.message}>
      <Bubble {...props} />
    </Contained>
  );
}, isDrawnAlready);

function Bubble(props: MessageBubbleProps) {
  const { message, isOwn, continuesSender = false, senderName, senderLanguage, albumSiblings = [], onPressSender } = props;
  const { colors } = useTheme();
  const { t } = useTranslation();
  const readerLanguage = useAuth().user?.preferred_language || 'fr';
  const translating = useMessageTranslation(message, isOwn, senderLanguage, readerLanguage);

  const { id, type, sender_id } = message;
  const isDeleted = Boolean(message.deleted_at);
  const isPending = message.local_status !== undefined;
  const isSignal = type === 'signal';
  const details = detailsOf(message);
  const album = !isDeleted && albumSiblings.length > 1 ? albumSiblings : undefined;
  const shown = album ?? [message];
  // An album's caption and quote came with its last picture.
  const told = album ? album.map(detailsOf) : [details];
  const quote = isDeleted ? undefined : told.find((one) => one.quote)?.quote;
  const signal =
    isSignal && message.metadata
      ? {
          icon: details.icon ?? '',
          color: details.color ?? colors.primary,
          label: resolveSignalLabel(details, readerLanguage),
        }
      : undefined;

  const color = resolveBubbleColor(props.senderColorKey, sender_id, colors.text);
  const showsPhoto = (album !== undefined || (type === 'image' && Boolean(message.content))) && !props.hidePhotoInFeed;
  const hasMedium = !isDeleted && (showsPhoto || (type === 'video' && Boolean(message.content)));
  const frame = frameStyle(
    { isDeleted, isSignal, isResolved: Boolean(message.resolved_at), hasMedium, signalColor: signal?.color },
    color,
    colors,
  );
  const quoteBlock = quote ? (
    <QuoteBlock quote={quote} color={signal ? colors.text : color.text} isInset={hasMedium} />
  ) : null;
  const onLongPress = isDeleted || isSignal || isPending ? undefined : () => props.onLongPress(message);

  return (
    <BareView style={[styles.row, isOwn && styles.ownRow, continuesSender && styles.continuedRow]}>
      {isOwn ? null : continuesSender ? (
        <BareView style={styles.avatarPlace} />
      ) : (
        <BareTouch style={styles.avatarPlace} onPress={() => onPressSender(sender_id)}>
          <Avatar userId={sender_id} displayName={senderName} avatarUrl={props.senderAvatarUrl} />
        </BareTouch>
      )}
      <HoldArea
        style={[styles.column, isOwn && styles.ownColumn, shown.some(({ local_status }) => local_status === 'sending') && styles.sending]}
        label={quotePreview(message)}
        owner={isOwn ? t('photos.you') : undefined}
        onLongPress={onLongPress}
      >
        {isOwn || continuesSender ? null : (
          <SenderLine
            senderId={sender_id}
            senderName={senderName}
            matchPercent={props.datingMatchPercent}
            relationshipIntent={props.datingRelationshipIntent}
            onPressSender={onPressSender}
            onPressDatingBadge={props.onPressDatingBadge}
          />
        )}
        <BareView style={[styles.frame, hasMedium && styles.cut, frame]}>
          {hasMedium ? null : quoteBlock}
          <Body
            key={type === 'text' ? type : id}
            message={message}
            isOwn={isOwn}
            currentUserId={props.currentUserId}
            hidePhotoInFeed={props.hidePhotoInFeed}
            isActiveVideo={props.isActiveVideo}
            details={details}
            quoteBlock={hasMedium ? quoteBlock : null}
            album={album}
            onHoldPicture={props.onLongPress}
            caption={told.find((one) => one.caption)?.caption}
            signal={signal}
            color={color.text}
            translating={translating}
            readerLanguage={readerLanguage}
            onLongPress={onLongPress}
            onPressContact={props.onPressContact}
            onHelp={props.onHelp}
            onResolveSignal={props.onResolveSignal}
          />
        </BareView>
        <Footer
          message={message}
          shown={shown}
          isOwn={isOwn}
          currentUserId={props.currentUserId}
          senderLanguage={senderLanguage}
          translating={translating}
          onReact={props.onReact}
          onOpenComments={props.onOpenComments}
          onRetrySend={props.onRetrySend}
          onDiscardSend={props.onDiscardSend}
        />
      </HoldArea>
    </BareView>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing.sm, paddingTop: spacing.sm },
  ownRow: { justifyContent: 'flex-end' },
  continuedRow: { paddingTop: spacing.xs },
  avatarPlace: { width: 32 },
  column: { maxWidth: bubbleWidth, alignItems: 'flex-start' },
  ownColumn: { alignItems: 'flex-end' },
  sending: { opacity: 0.6 },
  frame: { maxWidth: '100%', borderRadius: radius.lg },
  cut: { overflow: 'hidden' },
});
