import { useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import type { WalletDocument } from '@/core/api/records/people';
import { walletApi } from '@/core/api/walletApi';
import { rememberAccount } from '@/core/auth/sameAccount';
import { useAuth } from '@/core/auth/useAuth';
import { pickImage } from '@/core/media/pickImage';
import { uploadApi } from '@/core/media/uploads';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { pickDocument } from '@/platform/files/documentPicker';
import type { PickedFile } from '@/platform/files/formFile.types';
import { discardFile } from '@/platform/files/localFile';

const PDF = 'application/pdf';

export interface DocumentDraft {
  url: string;
  mimeType: string;
  label: string;
  scope: WalletDocument['scope'];
  roomId: number | null;
}

export type NewDocument = ReturnType<typeof useNewDocument>;

/** A document on its way into the wallet: picked, uploaded, named. */
export function useNewDocument(onAdded: () => void) {
  const { t } = useTranslation();
  const { token } = useAuth();
  const [isUploading, setIsUploading] = useState(false);
  const [isAdding, setIsAdding] = useState(false);
  const [draft, setDraft] = useState<DocumentDraft | null>(null);

  const explain = (message: string) => void showDialog({ title: t('common.error'), message });

  async function upload(kind: 'image' | 'document', file: PickedFile, label: string): Promise<void> {
    const isSameAccount = rememberAccount();
    setIsUploading(true);
    try {
      if (!token) return;
      const { url } = await uploadApi[kind](token, file);
      if (isSameAccount()) setDraft({ url, mimeType: file.mimeType, label, scope: 'permanent', roomId: null });
    } catch {
      explain(t(kind === 'image' ? 'wallet.errorUploadPhoto' : 'wallet.errorUploadDocument'));
    } finally {
      // The phone keeps no copy of an identity paper.
      discardFile(file.uri);
      setIsUploading(false);
    }
  }

  async function addPhoto(source: 'camera' | 'library'): Promise<void> {
    const picked = await pickImage(source);
    if (picked.status === 'ok') await upload('image', picked.file, '');
    else if (picked.status === 'denied') {
      void showDialog({ title: t('wallet.permissionRequiredTitle'), message: t('wallet.permissionRequiredBody') });
    }
  }

  async function addPdf(): Promise<void> {
    const picked = await pickDocument([PDF]);
    if (!picked) return;
    const file = {
      uri: picked.uri,
      name: picked.name ?? `document-${Date.now()}.pdf`,
      mimeType: picked.mimeType ?? PDF,
    };
    await upload('document', file, picked.name ?? '');
  }

  const choose = () =>
    showDialog({
      title: t('wallet.addTitle'),
      buttons: [
        { label: t('wallet.takePhoto'), onPress: () => addPhoto('camera') },
        { label: t('wallet.pickPhoto'), onPress: () => addPhoto('library') },
        { label: t('wallet.pdfDocument'), onPress: addPdf },
        { label: t('common.cancel'), style: 'cancel' },
      ],
    });

  async function add(): Promise<void> {
    if (!draft || !token || isAdding) return;
    const { url, mimeType, scope, roomId } = draft;
    if (scope === 'room' && roomId === null) {
      return void showDialog({ title: t('wallet.chooseRoomTitle'), message: t('wallet.chooseRoomBody') });
    }
    setIsAdding(true);
    try {
      await walletApi.add(token, {
        url,
        mimeType,
        scope,
        label: draft.label.trim() || undefined,
        roomId: scope === 'room' ? roomId! : undefined,
      });
      // The sheet may have been left meanwhile, and another document be on its way.
      setDraft((now) => (now?.url === url ? null : now));
      onAdded();
    } catch (failure) {
      explain(errorMessage(failure, t('wallet.errorAdd')));
    }
    setIsAdding(false);
  }

  return { draft, setDraft, choose, isUploading, add, isAdding };
}
