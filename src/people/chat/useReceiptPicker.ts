import { businessRoom } from '@/core/api/businessRoom';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { showDialog } from '@/core/ui/over/dialog';
import type { ChatRoomState } from '@/chat/useChatRoom';
import { useTranslation } from '@/i18n';

/**
 * Receipts go to somebody whose company the user is a client of, and are filed with the user's own company; undefined
 * where one of the two is missing.
 */
export function useReceiptPicker(otherUserId: number, onPick: ChatRoomState['handlePickReceipt']) {
  const { t } = useTranslation();
  const { businessAdminToken } = useAuth();
  const { data } = useLoaded(['business-rooms'], businessRoom.roomStatus, { onFocus: false });
  if (!businessAdminToken || !data?.memberOf.some(({ creatorUserId }) => creatorUserId === otherUserId)) return undefined;
  return () =>
    void showDialog({
      title: t('chatInput.receipt'),
      buttons: [
        { label: t('profile.takePhoto'), onPress: () => onPick('camera') },
        { label: t('profile.pickFromLibrary'), onPress: () => onPick('library') },
        { label: t('common.cancel'), style: 'cancel' },
      ],
    });
}
