/*
 * Runs a company's quotes from draft to invoice. A quote goes from 'draft' to 'sent', then to
 * 'accepted' or 'refused', and an accepted one can become a tax invoice once. The decision passes
 * through decide, both for the admin routes and for the simulated client, who on a lively service
 * accepts a while after sending. Sample quotes are priced from seed rows and addressed to the
 * company's contacts.
 */
import type { QuoteDetail, QuoteLine } from '../../../src/business/quotes/records';
import { dayFrom } from '../../days';
import { choiceField } from '../../fields';
import { LANGUAGES } from '../../language';
import { addRecordRoutes, OwnedRecords } from '../../ownedRecords';
import { perService } from '../../perService';
import { Refusal, type Service } from '../../service';
import { pushesOf } from '../notifications/pushes';
import { contactsOf, nameOf } from './shared/clients';
import { quotes as seeds } from './quotes.seed';
import { taxDocumentsOf } from './taxDocuments';

const DAY = 24 * 60 * 60 * 1000;
const PATH = '/admin/mini-apps/devis';
const TAX = 0.2;
const DECISION_AFTER_MS = 45_000;

interface StoredQuote extends QuoteDetail {
  /** Of the invoice that it became. */
  invoice: string | null;
  refusal_reason: string | null;
}

/**
 * Amounts are kept as strings with two decimals, so they must go through Number before being
 * added.
 */
const cents = (amount: number) => amount.toFixed(2);

/** Each company's quotes, and the clients who decide on them. */
export const quotesOf = perService((service) => {
  const stored = new OwnedRecords<StoredQuote>(service, (ownerId) =>
    seeds.map(({ contact, status, daysAgo, validDays, discount = 0, currency = 'EUR', intro, lines }, index) => {
      // The seed's contact is an index, so the company's contacts need an entry at that position.
      const client = contactsOf(service).of(ownerId)[contact]!;
      // Line discounts come off first: 12 at 245 with 10 % less gives 2646.00.
      const priced = lines.map(([description, quantity, price, less = 0]): QuoteLine => ({
        id: service.world.nextId(),
        description,
        quantity,
        unit_price_ht: cents(price),
        discount_pct: less,
        line_total_ht: cents(quantity * price * (1 - less / 100)),
      }));
      // Adds the rounded line totals, so the sum agrees with the lines shown. For the first
      // sample, 90 + 2646 + 474 + 1260 = 4470; less 5 % that is 4246.50, and with 849.30 tax
      // 5095.80.
      const subtotal = priced.reduce((sum, { line_total_ht }) => sum + Number(line_total_ht), 0);
      const total = subtotal * (1 - discount / 100);
      // One day after the quote went out: sent 11 days ago, accepted 10 days ago.
      const decidedAt = new Date(service.now() - (daysAgo - 1) * DAY).toISOString();
      return {
        quote_number: `D-${dayFrom(service.now()).slice(0, 4)}-${String(118 - index).padStart(4, '0')}`,
        client_name: nameOf(client) ?? '',
        client_email: client.email,
        client_phone: client.phone,
        client_address: contact === 1 ? 'Place Camille Vallin, 69700 Givors' : null,
        language: client.preferred_language,
        status,
        currency,
        issue_date: dayFrom(service.now(), -daysAgo),
        valid_until: dayFrom(service.now(), validDays - daysAgo),
        sent_at: status === 'draft' ? null : new Date(service.now() - daysAgo * DAY).toISOString(),
        accepted_at: status === 'accepted' ? decidedAt : null,
        refused_at: status === 'refused' ? decidedAt : null,
        subtotal_ht: cents(subtotal),
        discount_pct: discount,
        total_ht: cents(total),
        total_tax: cents(total * TAX),
        total_ttc: cents(total * (1 + TAX)),
        intro_text: intro ?? null,
        lines: priced,
        invoice: null,
        refusal_reason: null,
      };
    }),
  );

  // The check comes first, so a quote that is still a draft or already decided is left unchanged.
  // The status also names the field for the time: accepted_at or refused_at.
  function decide(quote: StoredQuote, status: 'accepted' | 'refused', reason: string | null = null): void {
    if (quote.status !== 'sent') throw new Refusal(409, 'Ce devis a déjà été traité', 'already_decided');
    const at = new Date(service.now()).toISOString();
    Object.assign(quote, { status, refusal_reason: reason, [`${status}_at`]: at });
  }

  return {
    stored,
    decide,
    // Unlike the admin's accept route, this also sends the company a push.
    acceptAsClient: (ownerId: number, quote: StoredQuote): void => {
      decide(quote, 'accepted');
      void pushesOf(service).send(ownerId, { type: 'devis_confirmed', adminNotif: true, refId: quote.id }, quote.quote_number);
    },
  };
});

export function quotes(service: Service): void {
  const { stored, decide, acceptAsClient } = quotesOf(service);
  addRecordRoutes(service, PATH, stored, {
    needs: 'admin',
    one: 'quote',
    many: 'quotes',
    matches: ({ status }, query) => !query.get('status') || query.get('status') === status,
  });

  service.route('POST', `${PATH}/:id/send`, 'admin', ({ userId, params, body }) => {
    const quote = stored.find(userId, params.id);
    if (quote.status !== 'draft') throw new Refusal(409, 'Ce devis est déjà parti');
    if (!quote.client_email) throw new Refusal(400, 'Ce client n’a pas d’adresse e-mail');
    // Read before anything is assigned, so a failure here leaves the quote a draft.
    const language = choiceField(body, 'language', LANGUAGES);
    Object.assign(quote, { language, status: 'sent', sent_at: new Date(service.now()).toISOString() });
    if (service.lively) {
      // The company may have recorded a decision during the 45 seconds; without this check decide
      // would throw inside the delayed call.
      service.later(DECISION_AFTER_MS, () => quote.status === 'sent' && acceptAsClient(userId, quote));
    }
    return {};
  });
  service.route('POST', `${PATH}/:id/accept`, 'admin', ({ userId, params }) => {
    decide(stored.find(userId, params.id), 'accepted');
    return {};
  });
  service.route('POST', `${PATH}/:id/refuse`, 'admin', ({ userId, params, body }) => {
    decide(stored.find(userId, params.id), 'refused', typeof body.reason === 'string' ? body.reason : '');
    return {};
  });
  service.route('POST', `${PATH}/:id/convert-to-invoice`, 'admin', ({ userId, params }) => {
    const quote = stored.find(userId, params.id);
    // The stored invoice number marks the quote as converted, so a second request cannot add
    // another document.
    if (quote.status !== 'accepted' || quote.invoice) throw new Refusal(409, 'Ce devis ne peut pas devenir une facture');
    // Keeps the year and the sequence: a quote ending in -0115 gives an invoice ending in -0115.
    quote.invoice = quote.quote_number.replace('D-', 'F-');
    taxDocumentsOf(service).add(userId, {
      type: 'tax_invoice',
      status: 'issued',
      display_number: quote.invoice,
      customer_name: quote.client_name,
      issued_at: dayFrom(service.now()),
      total_ht: quote.total_ht,
      total_ttc: quote.total_ttc,
      tax_rate: 100 * TAX,
      lines: quote.lines?.map(({ description, quantity, line_total_ht }) => ({
        description,
        quantity: Number(quantity),
        total_ht: line_total_ht,
      })),
    });
    return { document_number: quote.invoice };
  });
}
