import { useState } from 'react';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { useTranslation } from '@/i18n';
import { reportReasons } from './reportReasons';
import { SheetRow } from './SheetRow';

export interface MessageActionsSheetProps {
  visible: boolean;
  isOwnMessage: boolean;
  /** Comes after the chosen action, which may still need the message. */
  onClose: () => void;
  /** Gets the reason as the user read it. */
  onReport: (reason: string) => void;
  onDelete: () => void;
  onReply?: () => void;
  onReplyPrivate?: () => void;
  onDownload?: () => void;
  onShareLink?: () => void;
  onForward?: () => void;
}

/** What the user can do with one message of a chat. */
export function MessageActionsSheet({ visible, isOwnMessage, onClose, ...actions }: MessageActionsSheetProps) {
  const { t } = useTranslation();
  const [page, setPage] = useState<'main' | 'report'>('main');

  const close = () => {
    setPage('main');
    onClose();
  };
  const thenClose = (action: () => void) => () => {
    action();
    close();
  };
  const offer = (label: string, action: (() => void) | undefined) =>
    action && <SheetRow label={label} onPress={thenClose(action)} />;

  return (
    <BottomSheet
      visible={visible}
      onClose={close}
      title={page === 'report' ? t('messageActions.reportSheetTitle') : undefined}
    >
      {page === 'report' ? (
        reportReasons(t).map((reason) => (
          <SheetRow key={reason} label={reason} onPress={thenClose(() => actions.onReport(reason))} />
        ))
      ) : (
        <>
          {offer(`↩️ ${t('messageActions.reply')}`, actions.onReply)}
          {!isOwnMessage && offer(`➡️ ${t('messageActions.replyPrivate')}`, actions.onReplyPrivate)}
          {offer(`📥 ${t('messageActions.download')}`, actions.onDownload)}
          {offer(`🔗 ${t('messageActions.shareLink')}`, actions.onShareLink)}
          {offer(`↪️ ${t('messageActions.forward')}`, actions.onForward)}
          {isOwnMessage ? (
            <SheetRow label={t('messageActions.deleteMessage')} color="danger" onPress={thenClose(actions.onDelete)} />
          ) : (
            <SheetRow label={t('messageActions.reportMessage')} color="danger" onPress={() => setPage('report')} />
          )}
        </>
      )}
      <SheetRow label={t('common.cancel')} color="secondary" onPress={close} />
    </BottomSheet>
  );
}
