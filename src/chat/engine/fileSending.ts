import type { PickedFile } from '@/core/api/records/chat';
import i18n, { type TextKey } from '@/i18n';
import type { AttachmentOutcome, ChatData, ChatRoomOptions, SendRequest } from './chatRoomState';
import type { ChatAccount, ChatServices } from './services';
import type { Store } from './store';

/** Whose attachment it is and for which conversation, fixed when its sending begins. */
export interface Origin {
  token: string;
  userId: number;
  room: ChatRoomOptions;
}

export interface OutgoingFiles {
  kind: 'image' | 'audio' | 'document';
  files: PickedFile[];
  /** The messages that carry the stored files. */
  compose: (contents: string[]) => SendRequest[];
  failure: TextKey;
  /** The composer goes on showing the files when they could not be sent. */
  staysPending?: boolean;
  onSent?: (contents: string[]) => void;
}

export interface FileSendingOptions {
  services: Pick<ChatServices, 'media' | 'showDialog' | 'isActiveAccount'>;
  store: Store<ChatData>;
  room: () => ChatRoomOptions;
  account: () => ChatAccount;
  /** Whether a screen still shows the chat. */
  isOpen: () => boolean;
  /** False when the message got lost without an entry in the conversation that could tell. */
  send: (to: ChatRoomOptions, request: SendRequest) => Promise<boolean>;
}

/** Uploads files and sends the messages that carry them; tells the user how far it is and what went wrong. */
export function createFileSending({ services, store, room, account, isOpen, send }: FileSendingOptions) {
  let running = 0;
  /** What has left the phone of each file of the running uploads, from 0 to 1. */
  let shares: { sent: number }[] = [];

  function tellProgress(): void {
    const sent = shares.reduce((total, share) => total + share.sent, 0);
    store.set({ attachmentPercent: shares.length > 0 ? Math.round((100 * sent) / shares.length) : null });
  }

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

  const tellError = (text: TextKey) =>
    void services.showDialog({ title: i18n.t('common.error'), message: i18n.t(text) });

  async function upload({ token, room: to }: Origin, kind: OutgoingFiles['kind'], file: PickedFile): Promise<string> {
    const share = { sent: 0 };
    shares.push(share);
    const { url } = await services.media.uploadForRoom(token, to.roomType, to.roomId, kind, file, (sent) => {
      share.sent = sent;
      tellProgress();
    });
    return url;
  }

  async function deliver(origin: Pick<Origin, 'userId' | 'room'>, requests: SendRequest[], failure: TextKey): Promise<void> {
    if (!(await services.isActiveAccount(origin.userId))) return;
    const arrivals = requests.map((request) => send(origin.room, request));
    void Promise.all(arrivals).then((arrived) => {
      const lost = requests.filter((_, index) => !arrived[index]);
      if (lost.length > 0) offerRetry(i18n.t(failure), () => void deliver(origin, lost, failure));
    });
  }

  async function sendFiles(origin: Origin, outgoing: OutgoingFiles): Promise<AttachmentOutcome> {
    const { kind, files, compose, failure, staysPending, onSent } = outgoing;
    running += 1;
    store.set({ isSendingAttachment: true });
    try {
      const contents = await Promise.all(files.map((file) => upload(origin, kind, file)));
      await deliver(origin, compose(contents), failure);
      onSent?.(contents);
      return 'sent';
    } catch {
      if (staysPending && isOpen()) tellError(failure);
      // Nothing else leads back to the files.
      else offerRetry(i18n.t(failure), () => void sendFiles(origin, outgoing));
      return 'kept';
    } finally {
      running -= 1;
      if (running === 0) {
        shares = [];
        store.set({ isSendingAttachment: false, attachmentPercent: null });
      }
    }
  }

  function begin(): Origin | null {
    const { token, user } = account();
    return token ? { token, userId: user?.id ?? 0, room: room() } : null;
  }

  return { begin, sendFiles, deliver, offerRetry, tellError };
}
