import { useState } from 'react';
import { View } from 'react-native';
import type { MessageQuote, PendingVideo, PickedFile } from '@/core/api/records/chat';
import type { VignetteCategory } from '@/core/api/records/rooms';
import { Button } from '@/core/ui/Button';
import { TextField } from '@/core/ui/TextField';
import { useTranslation } from '@/i18n';
import type { AttachmentOutcome, ImageSource } from './engine/chatRoomState';

export interface ChatInputProps {
  onSendText: (text: string, quote?: MessageQuote) => void;
  onPickImage: (source: ImageSource) => void;
  onPickLocation: () => void;
  onPickFile: () => void;
  /** An attachment is on its way. */
  isSending?: boolean;

  /** Replaces what is typed, each time `prefillNonce` changes. */
  prefillText?: string | null;
  prefillNonce?: number;
  activeSignal?: VignetteCategory | null;
  onCancelSignal?: () => void;

  replyingTo?: MessageQuote | null;
  /** Also called after every send. */
  onCancelReply?: () => void;
  /** The photos that the reply went with could not be sent: it is to be shown again. */
  onRestoreReply?: (quote: MessageQuote) => void;

  allowVoice?: boolean;
  onSendVoice?: (uri: string, durationSeconds: number, file: PickedFile) => void;

  pendingImage?: PickedFile | null;
  onCancelPendingImage?: () => void;
  onSendImage?: (caption: string, quote?: MessageQuote) => Promise<AttachmentOutcome> | void;

  /** Each entry of the attach sheet and each button that needs one of these shows only with it. */
  onPickAlbum?: () => void;
  pendingAlbum?: PickedFile[] | null;
  onCancelPendingAlbum?: () => void;
  onSendAlbum?: (caption: string, quote?: MessageQuote) => Promise<AttachmentOutcome> | void;

  onPickVideo?: () => void;
  isUploadingVideo?: boolean;
  videoProgressLabel?: string | null;
  pendingVideo?: PendingVideo | null;
  onCancelPendingVideo?: () => void;
  onSendVideo?: (quote?: MessageQuote) => void;

  onCallPress?: () => void;
  onPickReceipt?: () => void;
}

/** The composer at the foot of a chat. It sends nothing itself. */
export function ChatInput({ onSendText, replyingTo, onCancelReply }: ChatInputProps) {
  const { t } = useTranslation();
  const [text, setText] = useState('');
  const typed = text.trim();
  const send = () => {
    onSendText(typed, replyingTo ?? undefined);
    setText('');
    onCancelReply?.();
  };
  return (
    <View>
      <TextField multiline value={text} onChangeText={setText} placeholder={t('chatInput.placeholder')} />
      <Button label="➤" disabled={!typed} onPress={send} />
    </View>
  );
}
