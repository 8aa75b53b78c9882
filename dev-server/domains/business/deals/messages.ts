/*
 * Keeps the written exchange between a company and the clients of its deals in memory and serves
 * it over admin routes. The company's posts, the client's posts and the sample messages land in
 * one thread per deal, built the first time something asks for it. On a lively service, a company
 * message also schedules an answer through writeAsClient, which adds an unread message and starts
 * a push. Unread counts feed both the message listing and the notices.
 */
import type { DealMessage } from '../../../../src/business/deals/records';
import { uploadedFile, writePdf, type StoredFile } from '../../../files';
import { inLanguage, phrase } from '../../../language';
import { perService } from '../../../perService';
import { Refusal, type Service } from '../../../service';
import { pushesOf } from '../../notifications/pushes';
import { contactOf, dealsOf, type StoredDeal } from '../shared/clients';
import { clientAddress } from './workflow';

const HOUR = 60 * 60 * 1000;
const PATH = '/admin/mini-apps/crm/messages';
const MAX_LENGTH = 4000;
const ANSWER_AFTER_MS = 8000;

interface StoredMessage extends DealMessage {
  file: StoredFile | null;
  isRead: boolean;
}

const reply = phrase(
  'Merci, je regarde cela et je reviens vers vous.',
  'Thank you, I will have a look and get back to you.',
  'Gracias, lo miro y le respondo.',
  'Спасибо, я посмотрю и отвечу вам.',
  'תודה, אבדוק ואחזור אליך.',
  'شكرًا، سأطّلع على ذلك وأعود إليكم.',
);

/** What a company and the clients of its deals write to each other. */
export const correspondenceOf = perService((service) => {
  // Keyed by the deal object itself, not by its id: a copy of a deal would start a thread of its
  // own.
  const threads = new Map<StoredDeal, StoredMessage[]>();

  // Callers get the live array, so a pushed message or a changed isRead lasts. Only the owner's
  // first deal receives the three sample messages; other threads start empty.
  function threadOf(ownerId: number, deal: StoredDeal): StoredMessage[] {
    const known = threads.get(deal);
    if (known) return known;
    const thread: StoredMessage[] = [];
    threads.set(deal, thread);
    if (dealsOf(service).of(ownerId)[0] === deal) {
      const at = (hoursAgo: number) => new Date(service.now() - hoursAgo * HOUR).toISOString();
      // The extra fields are spread last so that they replace the defaults, as the plan sent 3
      // hours ago does with its file and isRead.
      const from = (side: string, hoursAgo: number, body: string, source: string, more: Partial<StoredMessage> = {}) =>
        thread.push({
          id: service.world.nextId(),
          from: side,
          body,
          source,
          at: at(hoursAgo),
          attachment: null,
          file: null,
          isRead: true,
          ...more,
        });
      from('client', 70, 'Bonjour, pouvez-vous passer mesurer le hall cette semaine ?', 'email');
      from('supplier', 52, 'Bonjour Noa, jeudi à 10 h vous conviendrait-il ?', 'app', { name: 'Inès Carrel' });
      from('client', 3, 'Parfait. Voici le plan de l’entrée.', 'app', {
        attachment: { name: 'entrée.pdf' },
        file: writePdf(['Hall, 14,20 x 6,80 m']),
        isRead: false,
      });
    }
    return thread;
  }

  return {
    threadOf,
    /** Also reaches the company's phones. */
    writeAsClient: (ownerId: number, deal: StoredDeal, body: string): void => {
      const at = new Date(service.now()).toISOString();
      const id = service.world.nextId();
      threadOf(ownerId, deal).push({ id, from: 'client', body, at, source: 'app', attachment: null, file: null, isRead: false });
      void pushesOf(service).send(ownerId, { type: 'crm_client_message', adminNotif: true, refId: deal.id }, body);
    },
  };
});

export function messages(service: Service): void {
  const { world } = service;
  const deals = dealsOf(service);
  const { threadOf, writeAsClient } = correspondenceOf(service);
  const unread = (ownerId: number, deal: StoredDeal) => threadOf(ownerId, deal).filter(({ isRead }) => !isRead).length;

  service.route('GET', PATH, 'admin', ({ userId, query }) => {
    const deal = deals.find(userId, query.get('dealId'));
    // Blanks the stored file and the read flag on copies, leaving the thread as it is. Listing
    // does not mark anything as read; the /read route does.
    return {
      messages: threadOf(userId, deal).map((message) => ({ ...message, file: undefined, isRead: undefined })),
      unread: unread(userId, deal),
    };
  });
  service.route('POST', `${PATH}/read`, 'admin', ({ userId, body }) => {
    for (const message of threadOf(userId, deals.find(userId, body.dealId))) message.isRead = true;
    return {};
  });
  service.route('POST', `${PATH}/notify-now`, 'admin', ({ userId, body }) => ({
    sentTo: clientAddress(service, userId, deals.find(userId, body.dealId)),
  }));
  service.route('POST', PATH, 'admin', (call) => {
    const { userId, body, files } = call;
    const deal = deals.find(userId, body.dealId);
    const text = typeof body.body === 'string' ? body.body : '';
    const file = files.length > 0 ? uploadedFile(call, 'file') : null;
    // A text of spaces alone counts as empty unless a file comes with it. The limit applies to the
    // untrimmed text: 4000 characters pass, 4001 do not.
    if (!text.trim() && !file) throw new Refusal(400, 'Message vide');
    if (text.length > MAX_LENGTH) throw new Refusal(400, 'Message trop long');
    threadOf(userId, deal).push({
      id: world.nextId(),
      from: 'supplier',
      body: text,
      attachment: file && { name: file.name },
      name: world.users.get(userId)?.display_name,
      at: new Date(service.now()).toISOString(),
      source: 'app',
      file,
      isRead: true,
    });
    if (service.lively) {
      // Settled when the company writes, not 8 seconds later when the answer is posted. Without a
      // contact or a preference it is undefined.
      const language = contactOf(service, userId, deal)?.preferred_language ?? undefined;
      service.later(ANSWER_AFTER_MS, () => writeAsClient(userId, deal, inLanguage(reply, language)));
    }
    return {};
  });
  service.route('GET', `${PATH}/:id/link`, 'admin', ({ userId, params }) => {
    // Searching just the caller's own deals means that another company's message id ends in the
    // same 404 as a message without a file.
    const thread = deals.of(userId).flatMap((deal) => threadOf(userId, deal));
    const file = thread.find(({ id }) => id === Number(params.id))?.file;
    if (!file) throw new Refusal(404, 'Introuvable');
    return service.files.linkTo(file);
  });

  // Counting builds missing threads too, so the first deal's unread plan is in the sum before
  // anyone opens it.
  world.noticeSources.push((ownerId) => ({
    crm_client_message: deals.of(ownerId).reduce((sum, deal) => sum + unread(ownerId, deal), 0),
  }));
}
