export interface CompanyProfile {
  legal_name: string;
  company_address: string | null;
  company_phone: string | null;
  company_email: string | null;
  company_website: string | null;
  company_registration: string | null;
  /** A two-letter code, or "XX" for a country that is not offered. */
  company_country?: string | null;
  company_vat_number: string | null;
  show_on_documents?: boolean | null;
  company_logo_url: string | null;
}
