import { useEffect, useEffectEvent, useState } from 'react';
import { businessApi } from '../shared/businessApi';
import { errorMessage } from '@/core/api/errorTexts';
import { isSameText } from '@/core/attempts';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { pickImage } from '@/core/media/pickImage';
import type { ScreenProps } from '@/core/navigation/routes';
import {
  clearInvoiceCameraPending,
  loadInvoiceCameraPending,
  saveInvoiceCameraPending,
} from '@/core/preferences/devicePreferences';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import type { PickedFile } from '@/platform/files/formFile.types';
import { discardFile } from '@/platform/files/localFile';
import { AWAITING_REVIEW, INVOICE_TABS } from './invoiceRows';

const SCREEN_CHANGE_MS = 300;

type Navigation = ScreenProps<'InvoicesList'>['navigation'];
type Parameters = ScreenProps<'InvoicesList'>['route']['params'];

interface Unsent {
  photo: PickedFile | null;
  label: string;
}

const NOTHING: Unsent = { photo: null, label: '' };
/** Photos that are being read for sending, also while the list is left and opened again. */
const onTheirWay = new Set<string>();

export type Receipt = ReturnType<typeof useReceipt>;

/** A receipt on its way: where its photo comes from, its label, and sending it. */
export function useReceipt(
  navigation: Navigation,
  parameters: Parameters,
  onSent: () => void,
) {
  const { t } = useTranslation();
  const [sheet, setSheet] = useState<'source' | 'label' | null>(null);
  const [{ photo, label }, setUnsent] = useKept<Unsent>('receipt', NOTHING, { staysInMemory: true });
  const { busy: isUploading, send } = useSend('', { as: 'business' });

  /** The phone keeps no copy of a receipt that is sent or replaced. */
  function hold(file: PickedFile): void {
    if (photo && !onTheirWay.has(photo.uri)) discardFile(photo.uri);
    setUnsent({ photo: file, label: '' });
  }

  function take(file: PickedFile): void {
    hold(file);
    setSheet('label');
  }

  function forget(sent: PickedFile): void {
    discardFile(sent.uri);
    setUnsent((now) => (now.photo === sent ? NOTHING : now));
  }

  async function pickFromLibrary(): Promise<void> {
    const picked = await pickImage('library', 'back').finally(clearInvoiceCameraPending);
    if (picked.status === 'ok') take(picked.file);
    if (picked.status === 'denied') {
      void showDialog({
        title: t('chatRoom.permissionRequiredTitle'),
        message: t('chatRoom.permissionRequiredPhoto'),
      });
    }
  }

  function chooseFromLibrary(): void {
    setSheet(null);
    void pickFromLibrary();
  }

  async function openCamera(): Promise<void> {
    setSheet(null);
    // Kept first: the system may end the app while its camera is open. A full phone does without.
    await saveInvoiceCameraPending().catch(() => {});
    navigation.navigate('InvoicesCamera');
  }

  function submit(): void {
    if (!photo || isUploading) return;
    if (!label.trim()) return void showDialog({ title: t('invoicesList.designationRequired') });
    setSheet(null);
    onTheirWay.add(photo.uri);
    send(
      (token) => businessApi.uploadReceiptPhoto(token, photo, label).finally(() => onTheirWay.delete(photo.uri)),
      () => {
        forget(photo);
        onSent();
        void showDialog({ title: t('invoicesList.uploadSuccess'), message: t('invoicesList.uploadDoneMsg') });
      },
      {
        words: (failure) => ({
          title: t('common.error'),
          message: errorMessage(failure, t('invoicesList.uploadError'), 'none'),
          buttons: [
            // No way out of the dialog but this button gives the photo up.
            { label: t('common.cancel'), onPress: () => forget(photo) },
            // Where the list has been left meanwhile, there is no sheet to open.
            { label: t('common.retry'), onPress: () => (navigation.isFocused() ? setSheet('label') : submit()) },
          ],
        }),
        attempt: {
          place: 'receipt',
          of: [photo.uri, label],
          async find(token) {
            // A receipt may need no review.
            const { documents = [] } = await businessApi.listInvoicesFiltered(
              token,
              `${AWAITING_REVIEW},${INVOICE_TABS.integrated.status}`,
            );
            return documents.filter(({ manual_designation }) => isSameText(manual_designation, label));
          },
        },
      },
    );
  }

  const offerLostPhoto = useEffectEvent(async () => {
    if (!(await loadInvoiceCameraPending())) return;
    await clearInvoiceCameraPending();
    void showDialog({
      title: t('invoicesList.cameraInterruptedTitle'),
      message: t('invoicesList.cameraInterruptedMsg'),
      buttons: [
        { label: t('invoicesList.importFromGallery'), onPress: pickFromLibrary },
        { label: t('common.cancel'), style: 'cancel' },
      ],
    });
  });
  useEffect(() => void offerLostPhoto(), []);

  // What another screen hands over counts once.
  const { capturedPhoto, openGallery } = parameters ?? {};
  const [taken, setTaken] = useState<PickedFile>();
  if (capturedPhoto && capturedPhoto !== taken) {
    setTaken(capturedPhoto);
    setSheet('label');
  }
  const takeParameters = useEffectEvent(() => {
    if (!capturedPhoto && !openGallery) return;
    if (capturedPhoto) hold(capturedPhoto);
    navigation.setParams({ capturedPhoto: undefined, openGallery: undefined });
    // After the camera's screen has slid away.
    if (openGallery) setTimeout(() => void pickFromLibrary(), SCREEN_CHANGE_MS);
  });
  useEffect(() => takeParameters(), [capturedPhoto, openGallery]);

  return {
    sheet,
    photo,
    label,
    isUploading,
    begin: () => setSheet('source'),
    resume: () => setSheet('label'),
    close: () => setSheet(null),
    setLabel: (text: string) => setUnsent((now) => ({ ...now, label: text })),
    openCamera,
    chooseFromLibrary,
    send: submit,
  };
}
