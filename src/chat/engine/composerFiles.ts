import { type ConversationType, PendingVideo, PickedFile } from '@/core/api/records/chat';
import { flag, list, type Of, orNull, readerOf, record } from '@/core/api/shapes';
import type { Store } from '@/core/store';
import type { AttachmentData } from './chatRoomState';
import type { KeptAs } from './kept';
import type { Sender } from './sending';
import type { ChatServices } from './services';

/** By then what no longer needs a file stands in the app's files itself. */
const TIDY_AFTER_MS = 2000;

/** A film that isn't with the service yet. */
export type UnsentVideo = Of<typeof UnsentVideo>;
const UnsentVideo = record({ file: PickedFile, isCompressed: flag });

const attachedFrom = readerOf(
  record({
    pendingImage: orNull(PickedFile),
    pendingReceipt: orNull(PickedFile),
    pendingAlbum: orNull(list(PickedFile)),
    pendingVideo: orNull(PendingVideo),
    video: orNull(UnsentVideo),
  }),
);

interface ComposerFilesOptions {
  services: Pick<ChatServices, 'clock' | 'media' | 'kept'>;
  keptAs: KeptAs;
  store: Store<AttachmentData>;
  place: { userId: number; roomType: ConversationType; roomId: number };
  sender: Pick<Sender, 'uploads' | 'moveUpload'>;
}

export type ComposerFiles = ReturnType<typeof createComposerFiles>;

/** What waits in a composer to be sent, and all files that one conversation still needs. */
export function createComposerFiles({ services, keptAs, store, place, sender }: ComposerFilesOptions) {
  const { clock, kept } = services;
  const { keptMedia } = services.media;
  const { userId, roomType, roomId } = place;
  const folder = `${userId}/${roomType}-${roomId}`;
  const keptAttached = keptAs(`attached ${roomType} ${roomId}`);
  let video: UnsentVideo | null = null;
  let isRestored = false;
  let needed: readonly string[] = [];
  let lastSaved: readonly unknown[] = [null, null, null, null, null];
  let cancelTidying = () => {};

  function save(): void {
    if (!isRestored) return;
    const { pendingImage, pendingReceipt, pendingAlbum, pendingVideo } = store.get();
    const leaving = sender.uploads.map(({ upload }) => upload.file.uri);
    // What is being sent comes back in the conversation, not in the composer.
    const waits = (file: PickedFile | null) => (file && !leaving.includes(file.uri) ? file : null);
    const album = pendingAlbum?.every(waits) ? pendingAlbum : null;
    const next = [waits(pendingImage), waits(pendingReceipt), album, pendingVideo, video];
    if (next.some((value, index) => value !== lastSaved[index])) {
      lastSaved = next;
      const [image, receipt] = next;
      const values = { pendingImage: image, pendingReceipt: receipt, pendingAlbum: album, pendingVideo, video };
      keptAttached.write(next.some(Boolean) ? values : undefined);
      // Nobody is typing, and Android may end the app as soon as the next picker opens.
      queueMicrotask(kept.flush);
    }

    const inUse = [pendingImage, pendingReceipt, ...(pendingAlbum ?? []), video?.file].flatMap((file) => file?.uri ?? []);
    const before = needed;
    needed = [...new Set([...inUse, ...leaving])];
    if (!before.every((uri) => needed.includes(uri))) tidySoon();
  }

  function tidySoon(): void {
    cancelTidying();
    cancelTidying = clock.after(TIDY_AFTER_MS, () => keptMedia.keepOnly(folder, needed));
  }

  const find = async (file: PickedFile | null) => file && keptMedia.find(folder, file).catch(() => null);

  return {
    save,
    take: (file: PickedFile): PickedFile => keptMedia.keep(folder, file),
    video: () => video,
    keepVideo(next: UnsentVideo | null): void {
      video = next;
      save();
    },

    /** What an earlier run of the app has left, unless the user has chosen something else by now. */
    async restore(): Promise<void> {
      const before = keptAttached.read(attachedFrom);
      for (const { id, upload } of sender.uploads) sender.moveUpload(id, upload, (await find(upload.file)) ?? null);
      if (before) {
        const [image, receipt, film, ...album] = await Promise.all(
          [before.pendingImage, before.pendingReceipt, before.video?.file ?? null, ...(before.pendingAlbum ?? [])].map(find),
        );
        const pictures = album.filter((file) => file !== null);
        const { pendingImage, pendingReceipt, pendingAlbum, pendingVideo } = store.get();
        if (film) video ??= { ...before.video!, file: film };
        lastSaved = [];
        store.set({
          pendingImage: pendingImage ?? image ?? null,
          pendingReceipt: pendingReceipt ?? receipt ?? null,
          pendingAlbum: pendingAlbum ?? (pictures.length > 0 ? pictures : null),
          pendingVideo: pendingVideo ?? before.pendingVideo,
        });
      }
      isRestored = true;
      save();
      // The app may have ended right after a file had left.
      tidySoon();
    },
  };
}
