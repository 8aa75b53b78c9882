import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View, type TextInput } from 'react-native';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { showError } from '@/core/ui/over/showError';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { textEntry } from '@/platform/text/textEntry';
import { ComposerButton } from '../composer/ComposerButton';
import { DraftField } from '../composer/DraftField';
import { giveBack, useDraftField, useHasText, type Draft } from '../drafts';
import { senderNameOf } from '../bubble/quotes';
import type { CommentOutcome } from './commentThread';

interface CommentFieldProps {
  draft: Draft;
  /** What may or may not have arrived. */
  unanswered: string[];
  isConnected: () => boolean;
  write: (content: string, parentId?: number) => Promise<CommentOutcome>;
}

export function CommentField({ draft, unanswered, isConnected, write }: CommentFieldProps) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const hasText = useHasText(draft);
  const replyingTo = useDraftField(draft, 'answering');
  const field = useRef<TextInput>(null);

  useEffect(() => {
    if (replyingTo) field.current?.focus();
  }, [replyingTo]);

  async function send(): Promise<void> {
    const typed = draft.get().text.trim();
    if (!typed) return;
    if (!isConnected()) return showError(t('common.errorServerUnreachable'));
    const written = write(typed, replyingTo?.id);
    draft.set({ text: '', answering: null });
    const outcome = await written;
    if (outcome.isStored) return;
    giveBack(draft, typed);
    draft.set({ answering: draft.get().answering ?? replyingTo });
    showError(outcome.refusal ?? t('common.errorServerUnreachable'));
  }

  return (
    <View style={[styles.foot, { backgroundColor: colors.surface, borderTopColor: colors.border }]}>
      {unanswered.map((text, index) => (
        <Text key={index} numberOfLines={1} color="secondary" style={styles.unanswered}>
          {t('messageBubble.sending')} {text}
        </Text>
      ))}
      {replyingTo && (
        <View style={styles.reply}>
          <Text numberOfLines={1} color="secondary" style={styles.replyText}>
            {t('comments.replyingTo', { name: senderNameOf(replyingTo.sender_id, replyingTo.sender_name) })}
          </Text>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={t('common.cancel')}
            hitSlop={12}
            onPress={() => draft.set({ answering: null })}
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
  unanswered: { fontSize: 13, paddingHorizontal: spacing.sm },
  replyText: { flex: 1, fontSize: 13 },
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  field: { flex: 1, minHeight: 56, maxHeight: 160, paddingHorizontal: 12, paddingVertical: 16 },
});
