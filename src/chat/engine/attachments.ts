import { ApiError } from '@/core/api/ApiError';
import type { MessageQuote, PickedFile } from '@/core/api/records/chat';
import type { PickResult } from '@/core/media/pickImage';
import i18n, { type TextKey } from '@/i18n';
import { compressVideoIfNeeded, pickVideo } from '../video';
import type { AttachmentOutcome, ChatData, ChatRoomOptions, ChatRoomState, SendRequest } from './chatRoomState';
import type { ChatAccount, ChatServices } from './services';
import type { Store } from './store';

interface AttachmentOptions {
  services: Pick<ChatServices, 'media' | 'showDialog' | 'isActiveAccount' | 'clock'>;
  store: Store<ChatData>;
  room: () => ChatRoomOptions;
  account: () => ChatAccount;
  send: (to: ChatRoomOptions, request: SendRequest) => void;
}

/** Whose attachment it is and for which conversation, fixed when its sending begins. */
interface Origin {
  token: string;
  userId: number;
  room: ChatRoomOptions;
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

export function createAttachments({ services, store, room, account, send }: AttachmentOptions) {
  const { media, clock } = services;
  let runningUploads = 0;

  const tell = (title: TextKey, message: string) => void services.showDialog({ title: i18n.t(title), message });
  const tellError = (text: TextKey) => tell('common.error', i18n.t(text));

  function offerRetry(message: string, retry: () => void): void {
    void services.showDialog({
      title: i18n.t('common.error'),
      message,
      buttons: [
        { label: i18n.t('common.cancel'), style: 'cancel' },
        { label: i18n.t('common.retry'), onPress: retry },
      ],
    });
  }

  function beginSending(): Origin | null {
    const { token, user } = account();
    return token ? { token, userId: user?.id ?? 0, room: room() } : null;
  }

  async function deliver({ userId, room: to }: Pick<Origin, 'userId' | 'room'>, requests: SendRequest[]): Promise<void> {
    if (!(await services.isActiveAccount(userId))) return;
    for (const request of requests) send(to, request);
  }

  const upload = async ({ token, room: to }: Origin, kind: 'image' | 'audio' | 'document', file: PickedFile) =>
    (await media.uploadForRoom(token, to.roomType, to.roomId, kind, file)).url;

  async function whileBusy(work: () => Promise<void>, onFailure: () => void): Promise<AttachmentOutcome> {
    runningUploads += 1;
    store.set({ isSendingAttachment: true });
    try {
      await work();
      return 'sent';
    } catch {
      onFailure();
      return 'kept';
    } finally {
      runningUploads -= 1;
      store.set({ isSendingAttachment: runningUploads > 0 });
    }
  }

  /** Takes what was sent away, unless the user has picked another one meanwhile. */
  function clear<Name extends 'pendingImage' | 'pendingReceipt' | 'pendingAlbum'>(name: Name, sent: ChatData[Name]): void {
    if (store.get()[name] === sent) store.set({ [name]: null });
  }

  async function pick<Picked>(ask: () => Promise<PickResult<Picked>>, take: (picked: Picked) => void): Promise<void> {
    try {
      const result = await ask();
      if (result.status === 'ok') take(result);
      else if (result.status === 'denied') {
        tell('chatRoom.permissionRequiredTitle', i18n.t('chatRoom.permissionRequiredPhoto'));
      }
    } catch {
      tellError('chatRoom.errorSendPhoto');
    }
  }

  async function uploadVideo(token: string, video: PickedFile): Promise<void> {
    const label = i18n.t('chatInput.uploadingVideo');
    store.set({ isUploadingVideo: true, videoProgressLabel: label });
    try {
      const { url, posterUrl, durationSec, width, height } = await media.uploadVideo(token, video, (share) =>
        store.set({ videoProgressLabel: `${label} ${Math.round(share * 100)}%` }),
      );
      store.set({ pendingVideo: { url, posterUrl, durationSec, width, height } });
    } catch (failure) {
      const message = failure instanceof ApiError ? failure.message : i18n.t('chatRoom.errorSendVideo');
      offerRetry(message, () => void uploadVideo(token, video));
    }
    store.set({ isUploadingVideo: false, videoProgressLabel: null });
  }

  async function chooseVideo(source: 'camera' | 'library'): Promise<void> {
    const { token } = account();
    if (!token) return;
    const max = store.get().videoMaxDurationSeconds;
    const picked = await pickVideo(media.videoPicker, source, max).catch(() => null);
    if (!picked) return tellError('chatRoom.errorSendVideo');
    if (picked.status === 'denied') {
      return tell('chatRoom.permissionRequiredTitle', i18n.t('chatRoom.permissionRequiredVideo'));
    }
    if (picked.status === 'too_long') return tell('common.error', i18n.t('chatRoom.errorVideoTooLong', { max }));
    if (picked.status !== 'ok') return;
    store.set({ isUploadingVideo: true });
    const uri = await compressVideoIfNeeded(media.compressVideo, picked.file.uri, (percent) =>
      store.set({ videoProgressLabel: i18n.t('chatInput.compressingVideo', { percent }) }),
    );
    await uploadVideo(token, { ...picked.file, uri });
  }

  async function sendVoice(origin: Origin, file: PickedFile, durationSeconds: number): Promise<void> {
    await whileBusy(
      async () => {
        const content = await upload(origin, 'audio', file);
        await deliver(origin, [{ type: 'voice', content, metadata: { durationSeconds } }]);
      },
      // The recording exists nowhere else.
      () => offerRetry(i18n.t('chatRoom.errorSendVoice'), () => void sendVoice(origin, file, durationSeconds)),
    );
  }

  async function sendPosition(): Promise<void> {
    const origin = { userId: account().user?.id ?? 0, room: room() };
    try {
      if (!(await media.position.askPermission())) {
        return tell('chatRoom.permissionRequiredTitle', i18n.t('chatRoom.permissionRequiredLocation'));
      }
      const { latitude, longitude } = await media.position.current();
      await deliver(origin, [{ type: 'location', metadata: { latitude, longitude } }]);
    } catch {
      tellError('chatRoom.errorLocation');
    }
  }

  async function sendPdf(): Promise<void> {
    const origin = beginSending();
    if (!origin) return;
    const failed = () => tellError('chatRoom.errorSendDocument');
    const document = await media.pickDocument(['application/pdf']).catch(failed);
    if (!document) return;
    const file = {
      uri: document.uri,
      name: document.name ?? `document-${clock.now()}.pdf`,
      mimeType: document.mimeType ?? 'application/pdf',
    };
    await whileBusy(async () => {
      await deliver(origin, [{ type: 'file', content: await upload(origin, 'document', file) }]);
    }, failed);
  }

  const photoFailed = () => tellError('chatRoom.errorSendPhoto');

  return {
    /** A photo of an earlier run of the app goes to the first chat that opens. */
    offerRecoveredPhoto(): void {
      const pendingImage = media.takePendingCameraPhoto();
      if (!pendingImage) return;
      store.set({ pendingImage });
      tell('chatRoom.recoveredPhotoTitle', i18n.t('chatRoom.recoveredPhotoBody'));
    },

    operations: {
      handlePickImage: (source) =>
        void pick(
          () =>
            source === 'library'
              ? media.pickImage('library')
              : media.pickImage('camera', source === 'camera-front' ? 'front' : 'back'),
          ({ file }) => store.set({ pendingImage: file }),
        ),
      cancelPendingImage: () => store.set({ pendingImage: null }),
      sendPendingImage: oneAtATime(async (caption, quote) => {
        const { pendingImage } = store.get();
        const origin = beginSending();
        if (!pendingImage || !origin) return 'kept';
        return whileBusy(async () => {
          const content = await upload(origin, 'image', pendingImage);
          await deliver(origin, [{ type: 'image', content, metadata: captionAndQuote(caption, quote) }]);
          clear('pendingImage', pendingImage);
        }, photoFailed);
      }),

      handlePickReceipt: (source) =>
        void pick(
          () => (source === 'library' ? media.pickImage('library') : media.pickImage('camera', 'back')),
          ({ file }) => store.set({ pendingReceipt: file }),
        ),
      cancelPendingReceipt: () => store.set({ pendingReceipt: null }),
      sendPendingReceipt: oneAtATime(async (tag) => {
        const { pendingReceipt } = store.get();
        const { businessAdminToken } = account();
        const receiptTag = tag.trim();
        const origin = beginSending();
        if (!pendingReceipt || !origin || !receiptTag) return 'kept';
        return whileBusy(async () => {
          const content = await upload(origin, 'image', pendingReceipt);
          await deliver(origin, [{ type: 'image', content, metadata: { receiptTag } }]);
          clear('pendingReceipt', pendingReceipt);
          if (!businessAdminToken) return;
          media.submitReceipt(businessAdminToken, { attachmentUrl: content, designation: receiptTag }).catch(() => {});
        }, photoFailed);
      }),

      handlePickAlbum: () =>
        void pick(
          () => media.pickImages(),
          ({ files }) => store.set({ pendingAlbum: files }),
        ),
      cancelPendingAlbum: () => store.set({ pendingAlbum: null }),
      sendPendingAlbum: oneAtATime(async (caption, quote) => {
        const { pendingAlbum } = store.get();
        const origin = beginSending();
        if (!pendingAlbum?.length || !origin) return 'kept';
        return whileBusy(async () => {
          const contents = await Promise.all(pendingAlbum.map((picture) => upload(origin, 'image', picture)));
          const albumId = `${clock.now()}-${Math.floor(Math.random() * 1_000_001)}`;
          const albumTotal = contents.length;
          const items = contents.map((content, index): SendRequest => {
            const isLast = index === albumTotal - 1;
            const words = isLast ? captionAndQuote(caption, quote) : {};
            return { type: 'image', content, metadata: { albumId, albumIndex: index + 1, albumTotal, ...words } };
          });
          await deliver(origin, items);
          clear('pendingAlbum', pendingAlbum);
        }, photoFailed);
      }),

      handlePickVideo: (source) => void chooseVideo(source),
      cancelPendingVideo: () => store.set({ pendingVideo: null }),
      sendPendingVideo(quote) {
        const { pendingVideo } = store.get();
        if (!pendingVideo) return;
        const { url, ...details } = pendingVideo;
        store.set({ pendingVideo: null });
        send(room(), { type: 'video', content: url, metadata: { ...details, ...(quote && { quote }) } });
      },

      handlePickLocation: () => void sendPosition(),
      handlePickFile: () => void sendPdf(),
      handleSendVoice(uri, durationSeconds, file) {
        const origin = beginSending();
        if (!origin) return;
        const { name = `voice-${clock.now()}.m4a`, mimeType = 'audio/m4a' } = file ?? {};
        void sendVoice(origin, { uri, name, mimeType }, durationSeconds);
      },
    } satisfies Partial<ChatRoomState>,
  };
}
