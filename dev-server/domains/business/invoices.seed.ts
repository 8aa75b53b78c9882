/*
 * Supplies the sample documents that a company's invoice list starts with, as plain data whose
 * ages in days are turned into dates by the code that loads it. Supplier invoices carry an issuer
 * and a number, while receipts carry a typed designation instead.
 */
import type { InvoiceDocument } from '../../../src/core/api/records/invoices';

/**
 * Leaves out what is filled in on loading; the age keeps the samples recent whatever the day.
 */
type Seed = Omit<InvoiceDocument, 'id' | 'created_at'> & { daysAgo: number };

/** What suppliers sent and what was photographed on the way. */
export const invoices: Seed[] = [
  {
    daysAgo: 1,
    status: 'pending_review',
    manual_designation: 'Péage A7, chantier Vienne',
    total_ttc: 18.4,
    currency: 'EUR',
    receipt_tag: 'Déplacement',
  },
  {
    daysAgo: 3,
    status: 'integrated',
    document_number: 'F-2291',
    issuer_name: 'Scierie du Pilat',
    invoice_number: 'F-2291',
    total_ttc: 1284.5,
    currency: 'EUR',
  },
  {
    daysAgo: 6,
    status: 'email_only',
    document_number: '88-10412',
    issuer_name: 'Rhône Énergie',
    invoice_number: '88-10412',
    total_ttc: 212.07,
    currency: 'EUR',
  },
  {
    daysAgo: 9,
    status: 'integrated',
    manual_designation: 'Déjeuner avec la mairie de Givors',
    total_ttc: 64,
    currency: 'EUR',
    receipt_tag: 'Repas',
  },
  {
    daysAgo: 14,
    status: 'rejected',
    document_number: 'INV-77120',
    issuer_name: 'Lumière & Co',
    invoice_number: 'INV-77120',
    total_ttc: 3100,
    currency: 'EUR',
  },
  { daysAgo: 21, status: 'integrated', manual_designation: 'Parking gare Part-Dieu', total_ttc: null },
];
