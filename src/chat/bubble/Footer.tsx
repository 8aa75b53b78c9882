import { StyleSheet } from 'react-native';
import type { ChatMessage } from '@/core/api/records/chat';
import { formatMessageTimestamp } from '@/core/format/dates';
import { useMomentOfToday } from '@/core/hooks/useClock';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { RowText } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { BareView } from '@/platform/layout/bare';
import { FooterAction } from './FooterAction';
import { ReadReceipts } from './ReadReceipts';
import { tellsReaders } from './redraw';
import { TranslationControl } from './TranslationControl';
import type { Translating } from './useMessageTranslation';

interface FooterProps {
  message: ChatMessage;
  /** All that the bubble shows: the pictures of an album, or the message alone. */
  shown: ChatMessage[];
  isOwn: boolean;
  currentUserId: number | undefined;
  senderLanguage: string | null | undefined;
  translating: Translating;
  onReact: ((messageId: number, emoji: string) => void) | undefined;
  onOpenComments: ((message: ChatMessage) => void) | undefined;
  onRetrySend: ((messageId: number) => void) | undefined;
  onDiscardSend: ((messageId: number) => void) | undefined;
}

const REACTIONS = [
  { emoji: '✌️', role: 'primary' },
  { emoji: '👎', role: 'danger' },
] as const;

const withCount = (emoji: string, count: number | undefined) => (count && count > 0 ? `${emoji} ${count}` : emoji);

export function Footer(props: FooterProps) {
  const { message, shown, isOwn, currentUserId, senderLanguage, translating, onReact, onOpenComments, onRetrySend, onDiscardSend } = props;
  const { colors } = useTheme();
  const now = useMomentOfToday();
  // An opacity of its own would cost each sign a layer.
  const unused = `${colors.textSecondary}8c`;
  const { id, reactions, comment_count, read_by = [] } = message;
  const isSettled = !message.deleted_at && shown.every((one) => !one.local_status);
  const hasArrived = shown.every(({ local_status }) => !local_status || local_status === 'sent');
  return (
    <BareView style={[styles.line, isOwn && styles.ownLine]}>
      {translating.mode ? <TranslationControl translating={translating} senderLanguage={senderLanguage} /> : null}
      {hasArrived ? (
        <RowText color="secondary" style={styles.small}>
          {formatMessageTimestamp(shown[0]!.created_at, now)}
        </RowText>
      ) : (
        <SendState shown={shown} onRetrySend={onRetrySend} onDiscardSend={onDiscardSend} />
      )}
      {isSettled && onReact
        ? REACTIONS.map(({ emoji, role }) => {
            const reaction = reactions.find((one) => one.emoji === emoji);
            const isMine = currentUserId !== undefined && reaction?.user_ids.includes(currentUserId) === true;
            return (
              <FooterAction
                key={emoji}
                label={withCount(emoji, reaction?.count)}
                color={isMine ? colors[role] : reaction?.count ? colors.textSecondary : unused}
                style={isMine ? styles.mine : undefined}
                isSelected={isMine}
                onPress={() => onReact(id, emoji)}
              />
            );
          })
        : null}
      {isSettled && onOpenComments ? (
        <FooterAction
          label={withCount('💬', comment_count)}
          color={comment_count > 0 ? colors.textSecondary : unused}
          onPress={() => onOpenComments(message)}
        />
      ) : null}
      {isOwn && read_by.length > 0 && tellsReaders(message) ? <ReadReceipts message={message} /> : null}
    </BareView>
  );
}

/** The worst state among the pictures is that of the album; what can be done about it is done to each of them. */
function SendState({ shown, onRetrySend, onDiscardSend }: Pick<FooterProps, 'shown' | 'onRetrySend' | 'onDiscardSend'>) {
  const { colors } = useTheme();
  const { t } = useTranslation();
  const failed = shown.filter(({ local_status }) => local_status === 'failed');
  if (failed.length > 0) {
    const forEach = (act: ((messageId: number) => void) | undefined) => () => failed.forEach(({ id }) => act?.(id));
    return (
      <>
        <RowText color="danger" style={styles.small}>
          {t('messageBubble.sendFailed')}
        </RowText>
        <FooterAction label={t('messageBubble.retrySend')} color={colors.primary} style={styles.mine} onPress={forEach(onRetrySend)} />
        <FooterAction label={t('messageBubble.discardSend')} color={colors.textSecondary} onPress={forEach(onDiscardSend)} />
      </>
    );
  }
  return (
    <RowText color="secondary" style={styles.small}>
      {t('messageBubble.sending')}
    </RowText>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, marginTop: 2, paddingHorizontal: spacing.xs },
  ownLine: { justifyContent: 'flex-end' },
  small: { fontSize: 12, lineHeight: 18 },
  mine: { fontWeight: '700' },
});
