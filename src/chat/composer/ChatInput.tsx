import { memo, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View, type TextInput } from 'react-native';
import type { MessageQuote } from '@/core/api/records/chat';
import { useVoiceRecorder } from '@/core/media/useVoiceRecorder';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { useTranslation } from '@/i18n';
import { textEntry } from '@/platform/text/textEntry';
import { AttachSheet } from './AttachSheet';
import type { ChatInputProps } from './chatInputProps';
import { ComposerButton } from './ComposerButton';
import { ComposerChips } from './ComposerChips';
import { DraftField } from './DraftField';
import { nextToSend } from './nextToSend';
import { SendButton } from './SendButton';
import { giveBack, hasWords, newDraft } from '../drafts';

const LONGEST_TEXT = 2000;

/** The composer at the foot of a chat. It sends nothing itself, and a message that comes in leaves it as it is. */
export const ChatInput = memo(function ChatInput(props: ChatInputProps) {
  // Directly in a memoised component, an effect event never learns of new properties.
  return <Composer {...props} />;
});

function Composer(props: ChatInputProps) {
  const { isSending = false, prefillText, prefillNonce, pendingImage, pendingAlbum, pendingVideo, replyingTo } = props;
  const { colors } = useTheme();
  const { t } = useTranslation();
  const { isRecording, isResting, startRecording, stopRecording, cancelRecording } = useVoiceRecorder(undefined, {
    clipWaits: true,
  });
  const [ownDraft] = useState(newDraft);
  const draft = props.draft ?? ownDraft;
  const [isAttaching, setIsAttaching] = useState(false);

  const prefill = useEffectEvent(() => {
    if (prefillNonce !== undefined && typeof prefillText === 'string') draft.set({ text: prefillText });
  });
  useLayoutEffect(() => prefill(), [prefillNonce]);

  const field = useRef<TextInput>(null);
  const hasPurpose = Boolean(replyingTo || props.activeSignal);
  useEffect(() => {
    if (!hasPurpose) return;
    field.current?.focus();
    // A sheet that the choice was made in holds on to the focus until it is gone.
    const timer = setTimeout(() => field.current?.focus(), 350);
    return () => clearTimeout(timer);
  }, [hasPurpose, replyingTo, prefillNonce]);

  const changeText = (next: string) => draft.set({ text: next });

  async function sendPhotos(send: ChatInputProps['onSendImage'], quote: MessageQuote | undefined): Promise<void> {
    const typed = draft.get().text;
    const outcome = send?.(typed.trim(), quote);
    changeText('');
    props.onCancelReply?.();
    if ((await outcome) !== 'kept') return;
    giveBack(draft, typed);
    if (quote) props.onRestoreReply?.(quote);
  }

  const content = { pendingImage, pendingAlbum, pendingVideo, isSending };

  function send(): void {
    const quote = replyingTo ?? undefined;
    switch (nextToSend({ ...content, hasText: hasWords(draft) })) {
      case 'image':
        return void sendPhotos(props.onSendImage, quote);
      case 'album':
        return void sendPhotos(props.onSendAlbum, quote);
      case 'video':
        props.onSendVideo?.(quote);
        props.onCancelReply?.();
        return;
      case 'text':
        props.onSendText(draft.get().text.trim(), quote);
        changeText('');
        props.onCancelReply?.();
    }
  }

  async function sendRecording(): Promise<void> {
    const recording = await stopRecording();
    if (recording) props.onSendVoice?.(recording.uri, recording.durationSeconds, recording);
  }

  const talk = () =>
    (isRecording ? sendRecording() : startRecording()).catch(() => {
      // The microphone gave nothing, and the composer is idle again.
    });

  const hasPhotos = Boolean(pendingImage || pendingAlbum?.length);
  const hasAttachment = hasPhotos || Boolean(pendingVideo);
  const isBusy = isSending || isRecording;

  return (
    <View style={[styles.composer, { backgroundColor: colors.surface, borderTopColor: colors.border }]}>
      <ComposerChips {...props} {...{ isRecording, isResting }} onCancelRecording={() => void cancelRecording()} />
      <View style={styles.row}>
        {props.onCallPress && (
          <ComposerButton icon="📞" label={t('userProfile.call')} disabled={isBusy} onPress={props.onCallPress} />
        )}
        <ComposerButton
          icon="＋"
          label={t('crmDeal.attach')}
          disabled={isBusy || hasAttachment || props.isUploadingVideo}
          onPress={() => setIsAttaching(true)}
        />
        <DraftField
          ref={field}
          draft={draft}
          multiline
          maxLength={LONGEST_TEXT}
          editable={!isRecording}
          placeholder={t(hasPhotos && !isSending ? 'chatInput.captionPlaceholder' : 'chatInput.placeholder')}
          style={[styles.field, { backgroundColor: colors.background }]}
          onKeyPress={(event) => {
            if (textEntry.takeSendKey(event)) send();
          }}
        />
        <SendButton
          draft={draft}
          content={content}
          {...{ isRecording, isResting }}
          canTalk={Boolean(props.allowVoice) && !hasAttachment}
          onSend={send}
          onTalk={() => void talk()}
        />
      </View>
      <AttachSheet {...props} visible={isAttaching} onClose={() => setIsAttaching(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  composer: {
    gap: spacing.sm,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: spacing.xs },
  field: { flex: 1, minHeight: 56, maxHeight: 160, paddingHorizontal: 12, paddingVertical: 16 },
});
