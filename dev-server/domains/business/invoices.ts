/*
 * Keeps the invoices and receipts a company received, with the notes written beside them.
 * Documents begin as dated samples or come in through the manual route; those in pending_review
 * can be approved or rejected once. The generic record routes take the status filter given here.
 * Notes live in a map of their own, apart from the documents.
 */
import type { InvoiceDocument, InvoiceNote } from '../../../src/core/api/records/invoices';
import { dayFrom } from '../../days';
import { optional, trimmedField } from '../../fields';
import { uploadedFile } from '../../files';
import { addRecordRoutes, OwnedRecords } from '../../ownedRecords';
import { perService } from '../../perService';
import { Refusal, type Service } from '../../service';
import { scenePath } from '../chat/media';
import { invoices as seeds } from './invoices.seed';

const DAY = 24 * 60 * 60 * 1000;
const PATH = '/admin/mini-apps/invoices/documents';

/** Each company's documents; also for those who search them from elsewhere. */
export const invoicesOf = perService(
  (service) =>
    new OwnedRecords<InvoiceDocument>(service, () =>
      seeds.map(({ daysAgo, ...invoice }, index) => ({
        ...invoice,
        issue_date: dayFrom(service.now(), -daysAgo),
        created_at: new Date(service.now() - daysAgo * DAY).toISOString(),
        attachment_url: scenePath(index),
      })),
    ),
);

/** Invoices and receipts that a company received, and what it notes beside them. */
export function invoices(service: Service): void {
  const now = () => new Date(service.now()).toISOString();
  const documents = invoicesOf(service);
  // Keyed by the document object, so notes stay tied to the stored record without becoming part of
  // its answers.
  const notes = new Map<InvoiceDocument, InvoiceNote[]>();

  addRecordRoutes(service, PATH, documents, {
    needs: 'admin',
    one: 'document',
    many: 'documents',
    // The status may be a comma-separated list: 'integrated,rejected' keeps both kinds. No status
    // keeps everything.
    matches: ({ status }, query) => !query.get('status') || query.get('status')!.split(',').includes(status),
  });

  service.route('POST', `${PATH}/manual`, 'admin', (call) => {
    const { userId, body } = call;
    // A given address is used as it stands; otherwise the uploaded photo is published and the
    // result is stored.
    const attachment =
      typeof body.attachmentUrl === 'string' ? body.attachmentUrl : service.files.publish(uploadedFile(call, 'photo', 'image'));
    return {
      document: documents.add(userId, {
        status: 'pending_review',
        manual_designation: optional(trimmedField, body, 'designation', 200),
        created_at: now(),
        total_ttc: null,
        attachment_url: attachment,
      }),
    };
  });

  // Makes two routes from one handler. The status check lets a decision through once, so a
  // rejected document cannot be approved later, and an 'email_only' one is refused as well.
  for (const [verb, status] of [
    ['approve', 'integrated'],
    ['reject', 'rejected'],
  ] as const) {
    service.route('POST', `${PATH}/:id/${verb}`, 'admin', ({ userId, params }) => {
      const document = documents.find(userId, params.id);
      if (document.status !== 'pending_review') throw new Refusal(409, "Ce document n'attend plus de décision", 'reviewed');
      document.status = status;
      return { document };
    });
  }

  service.route('GET', `${PATH}/:id/notes`, 'admin', ({ userId, params }) => ({
    notes: notes.get(documents.find(userId, params.id)) ?? [],
  }));
  service.route('POST', `${PATH}/:id/notes`, 'admin', ({ userId, params, body }) => {
    const document = documents.find(userId, params.id);
    const note = { id: service.world.nextId(), body: trimmedField(body, 'body'), created_at: now() };
    notes.set(document, [...(notes.get(document) ?? []), note]);
    return { note };
  });

  // With the untouched samples this is 1, the motorway toll.
  service.world.noticeSources.push((ownerId) => ({
    invoice_pending: documents.of(ownerId).filter(({ status }) => status === 'pending_review').length,
  }));
}
