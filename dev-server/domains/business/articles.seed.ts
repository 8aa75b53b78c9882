/*
 * Holds the articles that the catalogue starts with, handed to the record store by articles.ts.
 */
import type { CatalogueArticle } from '../../../src/business/articles/records';

/**
 * Entries carry no id. Prices appear as numbers, as numeric text, as zero and as null, and several
 * fields are left out, so code that reads an article must cope with each of these forms.
 */
export const articles: Omit<CatalogueArticle, 'id'>[] = [
  {
    name: 'Suspension « Loire »',
    reference: 'SUS-LOI-01',
    unit_price: 480,
    unit: 'pièce',
    vat_rate: 20,
    ean_code: '3760123450017',
    category: 'Suspensions',
    supplier: 'Atelier Lumen',
    description: 'Chêne massif et laiton brossé, trois ampoules E27, hauteur réglable.',
  },
  { name: 'Applique « Quai »', reference: 'APP-QUA-02', unit_price: '189.90', vat_rate: 20, category: 'Appliques' },
  { name: 'Câble textile noir', reference: 'CAB-NOI', unit_price: 3.5, unit: 'm', vat_rate: 20, supplier: 'Fils du Rhône' },
  { name: 'Pose sur place', unit_price: 65, unit: 'h', vat_rate: 10, category: 'Services' },
  { name: 'Étude d’éclairage', unit_price: null, unit: 'projet', category: 'Services', description: 'Sur devis.' },
  { name: 'Échantillon de vernis', reference: 'VER-ECH', unit_price: 0, vat_rate: 0 },
];
