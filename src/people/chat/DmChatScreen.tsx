/*
 * Shows one private conversation and wires its parts together. The exported component only keys
 * the inner one by conversation, and the inner one holds all the hooks. The chat object from
 * useChatRoom is shared by the frame, the composer and the receipt sheet, so all of them work on
 * the same draft and pending receipt. The route parameters supply the other person's details, the
 * title and what the call and photo buttons pass on.
 */
import { useEffect } from 'react';
import { ChatComposer } from '@/chat/composer/ChatComposer';
import { ChatFrame } from '@/chat/frame/ChatFrame';
import { senderNameOf } from '@/chat/bubble/quotes';
import { usePrivateChatPeople } from '@/chat/useChatPeople';
import { useChatRoom } from '@/chat/useChatRoom';
import type { ScreenProps } from '@/core/navigation/routes';
import { useTranslation } from '@/i18n';
import { MeetingBanner } from './MeetingBanner';
import { PrivateBanner } from './PrivateBanner';
import { ReceiptTagSheet } from './ReceiptTagSheet';
import { useReceiptPicker } from './useReceiptPicker';

/** A notification can put another conversation into the open screen; nothing of the first one may stay there. */
export function DmChatScreen(props: ScreenProps<'DmChat'>) {
  // A new key makes React discard the old component with its state and effects: going from room 7
  // to room 9 mounts afresh, while new parameters for room 7 only render again.
  return <DmChat key={props.route.params.dmRoomId} {...props} />;
}

function DmChat({ navigation, route }: ScreenProps<'DmChat'>) {
  const { dmRoomId, otherUserId, otherDisplayName, otherPreferredLanguage, otherBubbleColor, initialQuote } =
    route.params;
  const { t } = useTranslation();
  const title = senderNameOf(otherUserId, otherDisplayName);
  const chat = useChatRoom({ roomType: 'dm', roomId: dmRoomId });
  const people = usePrivateChatPeople(dmRoomId, {
    id: otherUserId,
    display_name: otherDisplayName,
    bubble_color: otherBubbleColor,
    preferred_language: otherPreferredLanguage,
  });
  const pickReceipt = useReceiptPicker(otherUserId, chat.handlePickReceipt);

  const { draft } = chat;
  // Clearing the parameter changes a dependency, so the effect runs once more and stops at the
  // first check. The draft must be filled before that, while the quote is still at hand.
  useEffect(() => {
    if (!initialQuote) return;
    draft.set({ replyingTo: initialQuote });
    // It was asked for once: a reply given up must not be back the next time the app starts here.
    navigation.setParams({ initialQuote: undefined });
  }, [draft, initialQuote, navigation]);

  return (
    <ChatFrame
      chat={chat}
      people={people}
      isAwaited={!people.isRead}
      bubbles={{ onPressSender: doNothing }}
      title={title}
      buttons={[
        {
          icon: '📞',
          label: t('nav.call'),
          // No callId goes along, because a caller has none yet: createVoiceCall starts with null
          // and takes the id from the ringing event.
          onPress: () => navigation.navigate('Call', { role: 'caller', otherUserId, otherDisplayName, dmRoomId }),
        },
        'search',
        {
          icon: '🖼️',
          label: t('nav.photos'),
          onPress: () =>
            navigation.navigate('Photos', { roomId: dmRoomId, roomType: 'dm', title, otherUserId, otherDisplayName }),
        },
      ]}
      top={
        <>
          <PrivateBanner />
          <MeetingBanner dmRoomId={dmRoomId} />
        </>
      }
      emptyText={t('chat.emptyDm')}
      bottom={
        <ChatComposer
          chat={chat}
          hasCallButton={false}
          allowVoice
          onSendVoice={chat.handleSendVoice}
          onPickReceipt={pickReceipt}
        />
      }
    >
      <ReceiptTagSheet
        receipt={chat.pendingReceipt}
        isSending={chat.isSendingAttachment}
        onSend={chat.sendPendingReceipt}
        onCancel={chat.cancelPendingReceipt}
      />
    </ChatFrame>
  );
}

/**
 * Being a const below its use is fine here, since it is read only when the component renders,
 * after the whole module has run.
 */
const doNothing = () => {};
