import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View, type TextInput } from 'react-native';
import type { MessageComment } from '@/core/api/records/rooms';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { showError } from '@/core/ui/over/showError';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { textEntry } from '@/platform/text/textEntry';
import { ComposerButton } from '../composer/ComposerButton';
import { DraftField } from '../composer/DraftField';
import { giveBack, useHasText, type Draft } from '../drafts';
import { senderNameOf } from '../bubble/quotes';
import type { CommentOutcome } from './commentThread';

interface CommentFieldProps {
  draft: Draft;
  replyingTo: MessageComment | null;
  setReplyingTo: (change: (comment: MessageComment | null) => MessageComment | null) => void;
  isConnected: () => boolean;
  write: (content: string, parentId?: number) => Promise<CommentOutcome>;
}

export function CommentField({ draft, replyingTo, setReplyingTo, isConnected, write }: CommentFieldProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const hasText = useHasText(draft);
  const field = useRef<TextInput>(null);

  useEffect(() => {
    if (replyingTo) field.current?.focus();
  }, [replyingTo]);

  async function send(): Promise<void> {
    const typed = draft.get().text.trim();
    if (!typed) return;
    if (!isConnected()) return showError(t('common.errorServerUnreachable'));
    draft.set({ text: '' });
    setReplyingTo(() => null);
    const outcome = await write(typed, replyingTo?.id);
    if (outcome.isStored) return;
    giveBack(draft, typed);
    setReplyingTo((other) => other ?? replyingTo);
    showError(outcome.refusal ?? t('common.errorServerUnreachable'));
  }

  return (
    <View style={[styles.foot, { backgroundColor: colors.surface, borderTopColor: colors.border }]}>
      {replyingTo && (
        <View style={styles.reply}>
          <Text numberOfLines={1} color="secondary" style={styles.replyText}>
            {t('comments.replyingTo', { name: senderNameOf(replyingTo.sender_id, replyingTo.sender_name) })}
          </Text>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={t('common.cancel')}
            hitSlop={12}
            onPress={() => setReplyingTo(() => null)}
          >
            <Text color="secondary">✕</Text>
          </Pressable>
        </View>
      )}
      <View style={styles.row}>
        <DraftField
          ref={field}
          multiline
          draft={draft}
          placeholder={t('comments.placeholder')}
          style={[styles.field, { backgroundColor: colors.background }]}
          onKeyPress={(event) => {
            if (textEntry.takeSendKey(event)) void send();
          }}
        />
        <ComposerButton
          icon="➤"
          label={t('chatInput.receiptSend')}
          fill="primary"
          disabled={!hasText}
          onPress={() => void send()}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { gap: spacing.sm, padding: spacing.sm, borderTopWidth: StyleSheet.hairlineWidth },
  reply: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingHorizontal: spacing.sm },
  replyText: { flex: 1, fontSize: 13 },
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  field: { flex: 1, minHeight: 56, maxHeight: 160, paddingHorizontal: 12, paddingVertical: 16 },
});
