/*
 * Fills an owner's list of tax papers from six short rows and lets an admin read it, filtered by
 * type on request. Each row becomes a record when the seeding callback runs, so the issue dates
 * are counted back from the service's clock at that moment. Amounts leave as strings with two
 * decimals. A draft gets neither a display number nor a total with tax.
 */
import type { ErpDocument } from '../../../src/business/tax-documents/records';
import { dayFrom } from '../../days';
import { addRecordRoutes, OwnedRecords } from '../../ownedRecords';
import { perService } from '../../perService';
import type { Service } from '../../service';

/**
 * A null rate counts as 0 % in the total and leaves the customer's tax id null. With 4200 and 17,
 * the total with tax is 4914.00.
 */
type Seed = [type: string, status: string, customer: string | null, daysAgo: number, ht: number, rate: number | null];

const seeds: Seed[] = [
  ['tax_invoice', 'issued', 'מלון הרציפים', 2, 4200, 17],
  ['tax_invoice_receipt', 'issued', 'ספריית פסאז׳', 5, 890.5, 17],
  ['receipt', 'issued', 'Paul Meynier', 8, 350, null],
  ['credit_note', 'cancelled', 'Camille Roche', 12, 120, 17],
  ['proforma', 'draft', 'עיריית ז׳יבור', 1, 18_600, 17],
  ['delivery_note', 'pending', null, 4, 0, null],
];

/**
 * The row's index modulo 3 decides how many of these names appear, from one to three. Row 1 gets
 * two lines, each showing half of 890.5, which is 445.25, whatever its quantity.
 */
const NAMES = ['Lampe murale « Saône »', 'Pose et réglages', 'Déplacement'];

/** The papers that each company's own software has made; the app only reads them. */
export const taxDocumentsOf = perService((service) =>
  new OwnedRecords<ErpDocument>(service, () =>
    seeds.map(([type, status, customer_name, daysAgo, total_ht, rate], index) => ({
      type,
      status,
      customer_name,
      display_number: status === 'draft' ? null : `2026-${String(1040 + index)}`,
      issued_at: dayFrom(service.now(), -daysAgo),
      total_ht: total_ht.toFixed(2),
      total_ttc: status === 'draft' ? null : (total_ht * (1 + (rate ?? 0) / 100)).toFixed(2),
      tax_rate: rate,
      customer_tax_id: rate ? '514 338 207' : null,
      allocation_number: type === 'tax_invoice' ? '730 118 254' : null,
      lines: NAMES.slice(0, 1 + (index % NAMES.length)).map((description, line, { length }) => ({
        description,
        quantity: line + 1,
        total_ht: (total_ht / length).toFixed(2),
      })),
    })),
  ),
);

export function taxDocuments(service: Service): void {
  addRecordRoutes(service, '/admin/mini-apps/erp/documents', taxDocumentsOf(service), {
    needs: 'admin',
    one: 'document',
    many: 'documents',
    // A missing or empty type in the query lets each document through.
    matches: ({ type }, query) => !query.get('type') || query.get('type') === type,
  });
}
