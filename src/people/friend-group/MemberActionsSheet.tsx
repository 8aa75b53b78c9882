import { SheetRow } from '@/chat/actions/SheetRow';
import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { useTranslation } from '@/i18n';

interface MemberActionsSheetProps {
  visible: boolean;
  onClose: () => void;
  onViewProfile: () => void;
  onShareContact: () => void;
  /** Only for who may. */
  onRemove?: () => void;
}

export function MemberActionsSheet({ visible, onClose, ...actions }: MemberActionsSheetProps) {
  const { t } = useTranslation();
  const thenClose = (action: () => void) => () => {
    action();
    onClose();
  };
  return (
    <BottomSheet visible={visible} onClose={onClose}>
      <SheetRow label={`👤 ${t('memberActions.viewProfile')}`} onPress={thenClose(actions.onViewProfile)} />
      <SheetRow label={`📇 ${t('memberActions.shareContact')}`} onPress={thenClose(actions.onShareContact)} />
      {actions.onRemove ? (
        <SheetRow label={t('memberActions.remove')} color="danger" onPress={thenClose(actions.onRemove)} />
      ) : null}
      <SheetRow label={t('common.cancel')} color="secondary" onPress={onClose} />
    </BottomSheet>
  );
}
