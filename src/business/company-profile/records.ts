import { flag, maybe, type Of, orNull, record, text } from '@/core/api/shapes';

export type CompanyProfile = Of<typeof CompanyProfile>;
export const CompanyProfile = record({
  legal_name: text,
  company_address: orNull(text),
  company_phone: orNull(text),
  company_email: orNull(text),
  company_website: orNull(text),
  company_registration: orNull(text),
  /** A two-letter code, or "XX" for a country that is not offered. */
  company_country: maybe(text),
  company_vat_number: orNull(text),
  show_on_documents: maybe(flag),
  company_logo_url: orNull(text),
});
