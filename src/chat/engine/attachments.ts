import { errorMessage } from '@/core/api/errorTexts';
import type { MessageMetadata, MessageQuote, PickedFile } from '@/core/api/records/chat';
import { compressedFile } from '@/core/media/compressedFile';
import type { PickResult } from '@/core/media/pickImage';
import i18n, { type TextKey } from '@/i18n';
import type { AttachmentData, ChatRoomState, SendRequest, VideoSource } from './chatRoomState';
import { createFileSending, type FileSendingOptions } from './fileSending';
import type { ChatServices } from './services';

interface AttachmentOptions extends FileSendingOptions {
  services: FileSendingOptions['services'] & Pick<ChatServices, 'clock'>;
}

/** A second call while the first runs, as by a double tap, gets the first one's outcome. */
function oneAtATime<Values extends unknown[], Result>(operation: (...values: Values) => Promise<Result>) {
  let running: Promise<Result> | null = null;
  return (...values: Values): Promise<Result> => {
    running ??= operation(...values).finally(() => {
      running = null;
    });
    return running;
  };
}

const captionAndQuote = (caption?: string, quote?: MessageQuote) => ({
  ...(caption && { caption }),
  ...(quote && { quote }),
});

function composeAlbum(albumId: string, contents: string[], words: MessageMetadata): SendRequest[] {
  const albumTotal = contents.length;
  return contents.map((content, index) => {
    const place = { albumId, albumIndex: index + 1, albumTotal };
    return { type: 'image', content, metadata: index === albumTotal - 1 ? { ...place, ...words } : place };
  });
}

export function createAttachments(options: AttachmentOptions) {
  const { services, store, account, sender } = options;
  const { media, clock } = services;
  const { sendFiles, deliver, offerRetry, tellError } = createFileSending(options);

  const askForRight = (text: TextKey) =>
    void services.showDialog({ title: i18n.t('chatRoom.permissionRequiredTitle'), message: i18n.t(text) });

  /** Takes what was sent away, unless the user has picked another one meanwhile. */
  function clear<Name extends 'pendingImage' | 'pendingReceipt' | 'pendingAlbum'>(name: Name, sent: AttachmentData[Name]): void {
    if (store.get()[name] === sent) store.set({ [name]: null });
  }

  function dropReceipt(): void {
    const { pendingReceipt, isSendingAttachment } = store.get();
    store.set({ pendingReceipt: null });
    if (pendingReceipt && !isSendingAttachment) media.discard(pendingReceipt.uri);
  }

  async function pick<Picked>(ask: () => Promise<PickResult<Picked>>, take: (picked: Picked) => void): Promise<void> {
    try {
      const result = await ask();
      if (result.status === 'ok') take(result);
      else if (result.status === 'denied') askForRight('chatRoom.permissionRequiredPhoto');
    } catch {
      tellError('chatRoom.errorSendPhoto');
    }
  }

  async function uploadVideo(token: string, video: PickedFile): Promise<void> {
    const label = i18n.t('chatInput.uploadingVideo');
    for (;;) {
      store.set({ videoProgressLabel: label });
      try {
        const { url, posterUrl, durationSec, width, height } = await media.uploadVideo(token, video, (share) =>
          store.set({ videoProgressLabel: `${label} ${Math.round(share * 100)}%` }),
        );
        store.set({ pendingVideo: { url, posterUrl, durationSec, width, height } });
        return;
      } catch (failure) {
        if (!(await offerRetry(errorMessage(failure, i18n.t('chatRoom.errorSendVideo'))))) return;
      }
    }
  }

  async function chooseVideo(source: VideoSource): Promise<void> {
    const { token } = account();
    if (!token) return;
    const max = store.get().videoMaxDurationSeconds;
    const picked = await media.pickVideo(source, max).catch(() => null);
    if (!picked) return tellError('chatRoom.errorSendVideo');
    if (picked.status === 'denied') return askForRight('chatRoom.permissionRequiredVideo');
    if (picked.status === 'too_long') {
      const message = i18n.t('chatRoom.errorVideoTooLong', { max });
      return void services.showDialog({ title: i18n.t('common.error'), message });
    }
    if (picked.status !== 'ok') return;
    store.set({ isUploadingVideo: true });
    const uri = await media.compressVideo(picked.file.uri, (percent) =>
      store.set({ videoProgressLabel: i18n.t('chatInput.compressingVideo', { percent }) }),
    );
    await uploadVideo(token, compressedFile(picked.file, uri));
    store.set({ isUploadingVideo: false, videoProgressLabel: null });
  }

  const sendPosition = oneAtATime(async () => {
    store.set({ isFindingPosition: true });
    try {
      if (await media.position.askPermission()) {
        const { latitude, longitude } = await media.position.current();
        await deliver([{ type: 'location', metadata: { latitude, longitude } }], 'messageBubble.sendFailed');
      } else {
        askForRight('chatRoom.permissionRequiredLocation');
      }
    } catch {
      tellError('chatRoom.errorLocation');
    }
    store.set({ isFindingPosition: false });
  });

  async function sendPdf(): Promise<void> {
    const { token } = account();
    if (!token) return;
    const failure = 'chatRoom.errorSendDocument';
    const document = await media.pickDocument(['application/pdf']).catch(() => tellError(failure));
    if (!document) return;
    const file = {
      uri: document.uri,
      name: document.name ?? `document-${clock.now()}.pdf`,
      mimeType: document.mimeType ?? 'application/pdf',
    };
    await sendFiles(token, { kind: 'document', files: [file], compose: ([content]) => [{ type: 'file', content }], failure });
  }

  return {
    limitVideos: (videoMaxDurationSeconds: number) => store.set({ videoMaxDurationSeconds }),

    /** A photo of an earlier run of the app goes to the first chat that opens. */
    offerRecoveredPhoto(): void {
      const pendingImage = media.takePendingCameraPhoto();
      if (!pendingImage) return;
      store.set({ pendingImage });
      const [title, message] = [i18n.t('chatRoom.recoveredPhotoTitle'), i18n.t('chatRoom.recoveredPhotoBody')];
      void services.showDialog({ title, message });
    },

    operations: {
      handlePickImage: (source) =>
        void pick(
          () =>
            media.pickForChat(() =>
              source === 'library'
                ? media.pickImage('library')
                : media.pickImage('camera', source === 'camera-front' ? 'front' : 'back'),
            ),
          ({ file }) => store.set({ pendingImage: file }),
        ),
      cancelPendingImage: () => store.set({ pendingImage: null }),
      sendPendingImage: oneAtATime(async (caption, quote) => {
        const { pendingImage } = store.get();
        const { token } = account();
        if (!pendingImage || !token) return 'kept';
        return sendFiles(token, {
          kind: 'image',
          files: [pendingImage],
          compose: ([content]) => [{ type: 'image', content, metadata: captionAndQuote(caption, quote) }],
          failure: 'chatRoom.errorSendPhoto',
          staysPending: true,
          onSent: () => clear('pendingImage', pendingImage),
        });
      }),

      handlePickReceipt: (source) =>
        void pick(
          () => (source === 'library' ? media.pickImage('library') : media.pickImage('camera', 'back')),
          ({ file }) => {
            dropReceipt();
            store.set({ pendingReceipt: file });
          },
        ),
      cancelPendingReceipt: dropReceipt,
      sendPendingReceipt: oneAtATime(async (tag) => {
        const { pendingReceipt } = store.get();
        const { token, businessAdminToken } = account();
        const receiptTag = tag.trim();
        if (!pendingReceipt || !token || !receiptTag) return 'kept';
        return sendFiles(token, {
          kind: 'image',
          files: [pendingReceipt],
          compose: ([content]) => [{ type: 'image', content, metadata: { receiptTag } }],
          failure: 'chatRoom.errorSendPhoto',
          staysPending: true,
          onSent([attachmentUrl]) {
            clear('pendingReceipt', pendingReceipt);
            media.discard(pendingReceipt.uri);
            if (!businessAdminToken) return;
            media.submitReceipt(businessAdminToken, { attachmentUrl: attachmentUrl!, designation: receiptTag }).catch(() => {});
          },
        });
      }),

      handlePickAlbum: () =>
        void pick(
          () => media.pickImages(),
          ({ files }) => store.set({ pendingAlbum: files }),
        ),
      cancelPendingAlbum: () => store.set({ pendingAlbum: null }),
      sendPendingAlbum: oneAtATime(async (caption, quote) => {
        const { pendingAlbum } = store.get();
        const { token } = account();
        if (!pendingAlbum?.length || !token) return 'kept';
        const albumId = `${clock.now()}-${Math.floor(Math.random() * 1_000_001)}`;
        return sendFiles(token, {
          kind: 'image',
          files: pendingAlbum,
          compose: (contents) => composeAlbum(albumId, contents, captionAndQuote(caption, quote)),
          failure: 'chatRoom.errorSendPhoto',
          staysPending: true,
          onSent: () => clear('pendingAlbum', pendingAlbum),
        });
      }),

      handlePickVideo: (source) => void chooseVideo(source),
      cancelPendingVideo: () => store.set({ pendingVideo: null }),
      sendPendingVideo(quote) {
        const { pendingVideo } = store.get();
        if (!pendingVideo) return;
        const { url, ...details } = pendingVideo;
        store.set({ pendingVideo: null });
        void sender.send({ type: 'video', content: url, metadata: { ...details, ...(quote && { quote }) } });
      },

      handlePickLocation: () => void sendPosition(),
      handlePickFile: () => void sendPdf(),
      handleSendVoice(uri, durationSeconds, recorded) {
        const { token } = account();
        if (!token) return;
        const { name = `voice-${clock.now()}.m4a`, mimeType = 'audio/m4a' } = recorded ?? {};
        void sendFiles(token, {
          kind: 'audio',
          files: [{ uri, name, mimeType }],
          compose: ([content]) => [{ type: 'voice', content, metadata: { durationSeconds } }],
          failure: 'chatRoom.errorSendVoice',
        });
      },
    } satisfies Partial<ChatRoomState>,
  };
}
