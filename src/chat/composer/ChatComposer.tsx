import { useNavigation } from '@react-navigation/native';
import type { ScreenProps } from '@/core/navigation/routes';
import { ChatInput } from './ChatInput';
import type { ChatInputProps } from './chatInputProps';
import { useDraftField } from '../drafts';
import type { OpenChat } from '../useChatRoom';

interface ChatComposerProps
  extends Pick<
    ChatInputProps,
    'allowVoice' | 'onSendVoice' | 'onPickReceipt' | 'activeSignal' | 'onCancelSignal' | 'prefillText' | 'prefillNonce'
  > {
  chat: OpenChat;
  /** Some conversations have their call button in the header. */
  hasCallButton?: boolean;
  /** In place of sending a plain text. */
  onSendText?: ChatInputProps['onSendText'];
}

/** The composer, tied to the conversation that it writes to. */
export function ChatComposer({
  chat,
  hasCallButton = true,
  onSendText,
  ...rest
}: ChatComposerProps) {
  const { draft, handlePickVideo } = chat;
  const navigation = useNavigation<ScreenProps<'Room'>['navigation']>();
  return (
    <ChatInput
      {...rest}
      draft={draft}
      replyingTo={useDraftField(draft, 'replyingTo')}
      onSendText={onSendText ?? chat.handleSendText}
      isSending={chat.isSendingAttachment}
      sendingPercent={chat.attachmentPercent}
      isFindingPosition={chat.isFindingPosition}
      onCancelReply={() => draft.set({ replyingTo: null })}
      onRestoreReply={(quote) => draft.set({ replyingTo: draft.get().replyingTo ?? quote })}
      onPickImage={chat.handlePickImage}
      pendingImage={chat.pendingImage}
      onCancelPendingImage={chat.cancelPendingImage}
      onSendImage={chat.sendPendingImage}
      onPickAlbum={chat.handlePickAlbum}
      pendingAlbum={chat.pendingAlbum}
      onCancelPendingAlbum={chat.cancelPendingAlbum}
      onSendAlbum={chat.sendPendingAlbum}
      onPickVideo={() => handlePickVideo('camera')}
      isUploadingVideo={chat.isUploadingVideo}
      videoProgressLabel={chat.videoProgressLabel}
      pendingVideo={chat.pendingVideo}
      onCancelPendingVideo={chat.cancelPendingVideo}
      onSendVideo={chat.sendPendingVideo}
      onPickLocation={chat.handlePickLocation}
      onPickFile={chat.handlePickFile}
      onCallPress={hasCallButton ? () => navigation.navigate('CallContacts') : undefined}
    />
  );
}
