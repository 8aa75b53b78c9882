import { useTranslation } from '@/i18n';
import { useHasText, type Draft } from '../drafts';
import { ComposerButton } from './ComposerButton';
import { nextToSend, type ComposerContent } from './nextToSend';

interface SendButtonProps {
  draft: Draft;
  content: Omit<ComposerContent, 'hasText'>;
  isRecording: boolean;
  isResting: boolean;
  /** With nothing to send, the button starts a recording. */
  canTalk: boolean;
  onSend: () => void;
  onTalk: () => void;
}

/** The composer's last button, which the first letter changes. */
export function SendButton({ draft, content, isRecording, isResting, canTalk, onSend, onTalk }: SendButtonProps) {
  const { t } = useTranslation();
  const hasText = useHasText(draft);
  const next = nextToSend({ ...content, hasText });
  const { isSending } = content;
  return isRecording || (canTalk && !hasText) ? (
    <ComposerButton
      key={isRecording ? 'clip' : 'microphone'}
      icon={isResting ? '➤' : isRecording ? '⏹' : '🎤'}
      label={t(isRecording ? 'chatInput.receiptSend' : 'comments.previewVoice')}
      fill={isRecording ? 'danger' : 'primary'}
      busy={isSending}
      disabled={isSending}
      onPress={onTalk}
    />
  ) : (
    <ComposerButton
      key={next}
      icon="➤"
      label={t('chatInput.receiptSend')}
      fill="primary"
      busy={isSending && !next}
      disabled={!next}
      onPress={onSend}
    />
  );
}
