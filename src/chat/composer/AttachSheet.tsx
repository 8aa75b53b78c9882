import { BottomSheet } from '@/core/ui/over/BottomSheet';
import { useTranslation } from '@/i18n';
import type { ChatInputProps } from './chatInputProps';
import { SheetRow } from '../actions/SheetRow';

type Pickers = Pick<
  ChatInputProps,
  'onPickImage' | 'onPickAlbum' | 'onPickVideo' | 'onPickLocation' | 'onPickFile' | 'onPickReceipt'
>;

interface AttachSheetProps extends Pickers {
  visible: boolean;
  onClose: () => void;
}

export function AttachSheet({ visible, onClose, ...pickers }: AttachSheetProps) {
  const { t } = useTranslation();
  const { onPickImage, onPickAlbum, onPickVideo, onPickLocation, onPickFile, onPickReceipt } = pickers;
  const entry = (label: string, pick?: () => void) => (
    <SheetRow
      label={label}
      onPress={() => {
        onClose();
        pick?.();
      }}
    />
  );
  return (
    <BottomSheet visible={visible} onClose={onClose}>
      {entry(t('chatInput.photo'), () => onPickImage('camera-back'))}
      {entry(t('chatInput.selfie'), () => onPickImage('camera-front'))}
      {entry(t('chatInput.gallery'), () => onPickImage('library'))}
      {onPickAlbum && entry(t('chatInput.album'), onPickAlbum)}
      {entry(t('chatInput.video'), onPickVideo)}
      {entry(t('chatInput.location'), onPickLocation)}
      {entry(t('chatInput.document'), onPickFile)}
      {onPickReceipt && entry(t('chatInput.receipt'), onPickReceipt)}
      <SheetRow label={t('common.cancel')} color="secondary" onPress={onClose} />
    </BottomSheet>
  );
}
