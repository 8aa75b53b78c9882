import { useNavigation } from '@react-navigation/native';
import type { MessageQuote } from '@/core/api/records/chat';
import type { ScreenProps } from '@/core/navigation/routes';
import { useTranslation } from '@/i18n';
import { getMediaActionHandlers } from '../actions/mediaActions';
import { MessageActionsSheet } from '../actions/MessageActionsSheet';
import { buildQuoteFromMessage } from '../bubble/quotes';
import type { ChatRoomState } from '../useChatRoom';

interface ChosenMessageSheetProps {
  chat: ChatRoomState;
  nameOf: (userId: number) => string | null | undefined;
  onReply: (quote: MessageQuote) => void;
  onReplyPrivate?: (userId: number, quote: MessageQuote) => void;
}

/** What can be done with the message that the user holds a finger on. */
export function ChosenMessageSheet({ chat, nameOf, onReply, onReplyPrivate }: ChosenMessageSheetProps) {
  const { t } = useTranslation();
  const navigation = useNavigation<ScreenProps<'Room'>['navigation']>();
  const { selectedMessage: message, user, setSelectedMessage, handleReport, handleDelete } = chat;
  const act = (action: (quote: MessageQuote, senderId: number) => void) => () => {
    if (message) action(buildQuoteFromMessage(message, nameOf(message.sender_id)), message.sender_id);
  };
  return (
    <MessageActionsSheet
      {...getMediaActionHandlers(message, user?.id, t)}
      visible={message !== null}
      isOwnMessage={message?.sender_id === user?.id}
      onClose={() => setSelectedMessage(null)}
      onReport={(reason) => void handleReport(reason)}
      onDelete={handleDelete}
      onReply={act(onReply)}
      onReplyPrivate={onReplyPrivate && act((quote, senderId) => onReplyPrivate(senderId, quote))}
      onForward={() => {
        if (!message) return;
        const { id: messageId, room_type: roomType, room_id: roomId } = message;
        navigation.navigate('ForwardMessage', { messageId, place: { roomType, roomId } });
      }}
    />
  );
}
