import type { WalletDocument } from './records';
import { walletApi } from './walletApi';
import { isSameText } from '@/core/attempts';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import { useUnderWay } from '@/core/hooks/useUnderWay';
import { pickImage } from '@/core/media/pickImage';
import { uploadApi } from '@/core/media/uploads';
import { showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { pickDocument } from '@/platform/files/documentPicker';
import type { PickedFile } from '@/platform/files/formFile.types';
import { discardFile } from '@/platform/files/localFile';

const PDF = 'application/pdf';
const DRAFT = 'document for the wallet';

interface DocumentDraft {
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
  const uploading = useSend();
  const [isUploading, follow] = useUnderWay(DRAFT);
  const adding = useSend(t('wallet.errorAdd'));
  const [draft, setDraft] = useKept<DocumentDraft | null>(DRAFT, null, { staysInMemory: true });

  const upload = (kind: 'image' | 'document', file: PickedFile, label: string) =>
    uploading.send(
      (token) => follow(uploadApi[kind](token, file)).finally(() => discardFile(file.uri)),
      ({ url }) => setDraft({ url, mimeType: file.mimeType, label, scope: 'permanent', roomId: null }),
      { words: () => t(kind === 'image' ? 'wallet.errorUploadPhoto' : 'wallet.errorUploadDocument') },
    );

  async function addPhoto(source: 'camera' | 'library'): Promise<void> {
    const picked = await pickImage(source);
    if (picked.status === 'ok') upload('image', picked.file, '');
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
    upload('document', file, picked.name ?? '');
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

  function add(): void {
    if (!draft) return;
    const { url, mimeType, scope, roomId } = draft;
    if (scope === 'room' && roomId === null) {
      return void showDialog({ title: t('wallet.chooseRoomTitle'), message: t('wallet.chooseRoomBody') });
    }
    const label = draft.label.trim() || undefined;
    const room = scope === 'room' ? roomId : null;
    adding.send(
      (token): Promise<unknown> => walletApi.add(token, { url, mimeType, scope, label, roomId: room ?? undefined }),
      () => {
        // The sheet may have been left meanwhile, and another document be on its way.
        setDraft((now) => (now?.url === url ? null : now));
        onAdded();
      },
      {
        attempt: {
          place: DRAFT,
          // Nothing of a paper is noted on the phone: its file tells it from all others.
          of: [],
          isUnmistakable: true,
          async find(token) {
            const { documents } = await walletApi.list(token);
            return documents.filter((one) => one.url === url && one.room_id === room && isSameText(one.label, label));
          },
        },
      },
    );
  }

  return { draft, setDraft, choose, isUploading, add, isAdding: adding.busy };
}
