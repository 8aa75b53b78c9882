import type { PickedFile } from '@/core/api/records/chat';
import type { Store } from '@/core/store';
import i18n, { type TextKey } from '@/i18n';
import type { AttachmentData, AttachmentOutcome, ChatRoomOptions, SendRequest } from './chatRoomState';
import type { Upload } from './outbox';
import type { Sender } from './sending';
import type { ChatAccount, ChatServices } from './services';

interface OutgoingFiles {
  kind: Upload['kind'];
  files: PickedFile[];
  /** The messages that carry the stored files. */
  compose: (contents: string[]) => SendRequest[];
  failure: TextKey;
  /** The composer goes on showing the files when they could not be sent. */
  staysPending?: boolean;
  onSent?: (contents: string[]) => void;
}

export interface FileSendingOptions {
  services: Pick<ChatServices, 'media' | 'showDialog' | 'isActiveAccount' | 'kept'>;
  store: Store<AttachmentData>;
  room: ChatRoomOptions;
  userId: number;
  account: () => ChatAccount;
  /** Whether a screen shows the conversation. */
  isShown: () => boolean;
  sender: Pick<Sender, 'send' | 'retry' | 'hold' | 'release' | 'discard'>;
}

/** Uploads files and sends the messages that carry them; tells the user how far it is and what went wrong. */
export function createFileSending({ services, store, room, userId, isShown, sender }: FileSendingOptions) {
  let running = 0;
  /** What has left the phone of each file of the running uploads, from 0 to 1. */
  let shares: { sent: number }[] = [];

  function tellProgress(): void {
    const sent = shares.reduce((total, share) => total + share.sent, 0);
    store.set({ attachmentPercent: shares.length > 0 ? Math.round((100 * sent) / shares.length) : null });
  }

  /** Whether the user wants another try; another account is not asked. */
  async function offerRetry(message: string): Promise<boolean> {
    if (!(await services.isActiveAccount(userId))) return false;
    const buttons = [{ label: i18n.t('common.cancel'), style: 'cancel' as const }, { label: i18n.t('common.retry') }];
    return (await services.showDialog({ title: i18n.t('common.error'), message, buttons, needsAnswer: true })) === 1;
  }

  async function tellError(text: TextKey): Promise<void> {
    if (!(await services.isActiveAccount(userId))) return;
    void services.showDialog({ title: i18n.t('common.error'), message: i18n.t(text) });
  }

  async function upload(token: string, kind: OutgoingFiles['kind'], file: PickedFile): Promise<string> {
    const share = { sent: 0 };
    shares.push(share);
    const { url } = await services.media.uploadForRoom(token, room.roomType, room.roomId, kind, file, (sent) => {
      share.sent = sent;
      tellProgress();
    });
    return url;
  }

  /** What cannot be sent waits in the conversation; who isn't looking at it is told. */
  async function deliver(requests: SendRequest[], failure: TextKey, held: readonly number[] = []): Promise<void> {
    const isHeldBack = !(await services.isActiveAccount(userId));
    // The new messages take the place of those that were held for the case that their files don't arrive.
    held.forEach(sender.discard);
    let outcomes = requests.map((request) => sender.send(request, isHeldBack));
    if (isHeldBack) return;
    void (async () => {
      for (;;) {
        const unsent = (await Promise.all(outcomes)).filter((id) => id !== null);
        if (unsent.length === 0 || isShown() || !(await services.isActiveAccount(userId))) return;
        if (!(await offerRetry(i18n.t(failure)))) return;
        outcomes = unsent.map(sender.retry);
      }
    })();
  }

  async function sendFiles(token: string, outgoing: OutgoingFiles): Promise<AttachmentOutcome> {
    const { kind, files, compose, failure, staysPending, onSent } = outgoing;
    const held = compose(files.map(({ uri }) => uri)).map((request, index) => sender.hold(request, { kind, file: files[index]! }));
    queueMicrotask(services.kept.flush);
    running += 1;
    store.set({ isSendingAttachment: true });
    try {
      for (;;) {
        try {
          const contents = await Promise.all(files.map((file) => upload(token, kind, file)));
          await deliver(compose(contents), failure, held);
          onSent?.(contents);
          return 'sent';
        } catch {
          const isTold = staysPending && isShown();
          if (isTold) await tellError(failure);
          else if (await offerRetry(i18n.t(failure))) continue;
          held.forEach(staysPending ? sender.discard : sender.release);
          return 'kept';
        }
      }
    } finally {
      running -= 1;
      if (running === 0) {
        shares = [];
        store.set({ isSendingAttachment: false, attachmentPercent: null });
      }
    }
  }

  return { sendFiles, deliver, offerRetry, tellError };
}
