import type { CompanyProfile } from './records';

export interface ProfileForm {
  legalName: string;
  address: string;
  phone: string;
  email: string;
  website: string;
  registration: string;
  taxNumber: string;
  country: string;
  isShown: boolean;
}

/** A company without a profile begins with an empty form. */
export const formOf = (profile: CompanyProfile | null | undefined): ProfileForm => ({
  legalName: profile?.legal_name ?? '',
  address: profile?.company_address ?? '',
  phone: profile?.company_phone ?? '',
  email: profile?.company_email ?? '',
  website: profile?.company_website ?? '',
  registration: profile?.company_registration ?? '',
  taxNumber: profile?.company_vat_number ?? '',
  country: profile?.company_country || 'FR',
  isShown: profile?.show_on_documents !== false,
});

const orNull = (text: string) => text.trim() || null;

export const profileOf = (form: ProfileForm): Omit<CompanyProfile, 'company_logo_url'> => ({
  legal_name: form.legalName.trim(),
  company_address: orNull(form.address),
  company_phone: orNull(form.phone),
  company_email: orNull(form.email),
  company_website: orNull(form.website),
  company_registration: orNull(form.registration),
  company_country: form.country,
  company_vat_number: orNull(form.taxNumber),
  show_on_documents: form.isShown,
});
