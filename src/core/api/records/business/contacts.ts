/**
 * Types a contact whose names, company and ways to reach it can all be null.
 */
export interface CrmContact {
  id: number;
  display_name: string | null;
  first_name: string | null;
  last_name: string | null;
  company: string | null;
  email: string | null;
  phone: string | null;
  preferred_language: string | null;
  open_deals_count?: number;
}
