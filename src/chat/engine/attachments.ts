import { errorMessage } from '@/core/api/errorTexts';
import type { MessageMetadata, MessageQuote, PickedFile } from '@/core/api/records/chat';
import { compressedFile } from '@/core/media/compressedFile';
import type { PickResult } from '@/core/media/pickImage';
import i18n, { type TextKey } from '@/i18n';
import type { AttachmentData, ChatRoomState, SendRequest, VideoSource } from './chatRoomState';
import type { ComposerFiles, UnsentVideo } from './composerFiles';
import { createFileSending, type FileSendingOptions } from './fileSending';
import type { Upload } from './outbox';
import type { ChatServices } from './services';

interface AttachmentOptions extends FileSendingOptions {
  services: FileSendingOptions['services'] & Pick<ChatServices, 'clock'>;
  files: ComposerFiles;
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
  const { services, store, account, sender, files, room } = options;
  const { media, clock } = services;
  const { sendFiles, deliver, offerRetry, tellError } = createFileSending(options);

  const askForRight = (text: TextKey) =>
    void services.showDialog({ title: i18n.t('chatRoom.permissionRequiredTitle'), message: i18n.t(text) });

  /** Takes what was sent away, unless the user has picked another one meanwhile. */
  function clear<Name extends 'pendingImage' | 'pendingReceipt' | 'pendingAlbum'>(name: Name, sent: AttachmentData[Name]): void {
    if (store.get()[name] === sent) store.set({ [name]: null });
  }

  /** The company's books want it, too; nobody waits for that. */
  function fileReceipt(attachmentUrl: string, designation: string): void {
    const { businessAdminToken } = account();
    if (businessAdminToken) media.submitReceipt(businessAdminToken, { attachmentUrl, designation }).catch(() => {});
  }

  async function pick<Picked>(ask: () => Promise<PickResult<Picked>>, take: (picked: Picked) => void): Promise<void> {
    try {
      const result = await ask();
      if (result.status === 'ok') take(result);
      else if (result.status === 'denied') askForRight('chatRoom.permissionRequiredPhoto');
    } catch {
      await tellError('chatRoom.errorSendPhoto');
    }
  }

  async function uploadVideo(video: PickedFile): Promise<void> {
    const label = i18n.t('chatInput.uploadingVideo');
    for (;;) {
      store.set({ videoProgressLabel: label });
      const { token } = account();
      if (!token) return;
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
    if (picked.status === 'ok') await prepareVideo({ file: files.take(picked.file), isCompressed: false });
  }

  async function prepareVideo({ file, isCompressed }: UnsentVideo): Promise<void> {
    files.keepVideo({ file, isCompressed });
    store.set({ isUploadingVideo: true });
    let video = file;
    if (!isCompressed) {
      const uri = await media.compressVideo(file.uri, (percent) =>
        store.set({ videoProgressLabel: i18n.t('chatInput.compressingVideo', { percent }) }),
      );
      video = files.take(compressedFile(file, uri));
      files.keepVideo({ file: video, isCompressed: true });
    }
    await uploadVideo(video);
    files.keepVideo(null);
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
      await tellError('chatRoom.errorLocation');
    }
    store.set({ isFindingPosition: false });
  });

  async function sendPdf(): Promise<void> {
    const { token } = account();
    if (!token) return;
    const failure = 'chatRoom.errorSendDocument';
    const document = await media.pickDocument(['application/pdf']).catch(() => tellError(failure));
    if (!document) return;
    const file = files.take({
      uri: document.uri,
      name: document.name ?? `document-${clock.now()}.pdf`,
      mimeType: document.mimeType ?? 'application/pdf',
    });
    await sendFiles(token, { kind: 'document', files: [file], compose: ([content]) => [{ type: 'file', content }], failure });
  }

  return {
    /** For a message that an earlier upload has left in the conversation. */
    async storeFile({ kind, file }: Upload, { metadata }: SendRequest): Promise<string> {
      const { token } = account();
      if (!token) throw new Error('Nobody is signed in');
      const { url } = await media.uploadForRoom(token, room.roomType, room.roomId, kind, file);
      if (metadata?.receiptTag) fileReceipt(url, metadata.receiptTag);
      return url;
    },

    /** A film that the end of the app has caught on its way goes on to where it waits to be sent. */
    resumeVideo(): void {
      const video = files.video();
      if (video && !store.get().isUploadingVideo) void prepareVideo(video);
    },

    limitVideos: (videoMaxDurationSeconds: number) => store.set({ videoMaxDurationSeconds }),

    /** A photo of an earlier run of the app goes to the first chat that opens. */
    offerRecoveredPhoto(): void {
      const photo = media.takePendingCameraPhoto();
      if (!photo) return;
      store.set({ pendingImage: files.take(photo) });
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
          ({ file }) => store.set({ pendingImage: files.take(file) }),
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
          ({ file }) => store.set({ pendingReceipt: files.take(file) }),
        ),
      cancelPendingReceipt: () => store.set({ pendingReceipt: null }),
      sendPendingReceipt: oneAtATime(async (tag) => {
        const { pendingReceipt } = store.get();
        const { token } = account();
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
            fileReceipt(attachmentUrl!, receiptTag);
          },
        });
      }),

      handlePickAlbum: () =>
        void pick(
          () => media.pickImages(),
          ({ files: picked }) => store.set({ pendingAlbum: picked.map(files.take) }),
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
          files: [files.take({ uri, name, mimeType })],
          compose: ([content]) => [{ type: 'voice', content, metadata: { durationSeconds } }],
          failure: 'chatRoom.errorSendVoice',
        });
      },
    } satisfies Partial<ChatRoomState>,
  };
}
