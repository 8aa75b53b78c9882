/*
 * Types one catalogue article, of which only the id and the name are sure to be there.
 */
import type { Amount } from '../amount';

export interface CatalogueArticle {
  id: number;
  name: string;
  reference?: string | null;
  unit_price?: Amount | null;
  unit?: string | null;
  ean_code?: string | null;
  vat_rate?: number | null;
  category?: string | null;
  supplier?: string | null;
  description?: string | null;
}
