/*
 * Keeps one profile for each company account and its logo in a separate map, joining the two
 * whenever a profile is shown. Saving merges the sent fields over what is there, so the first save
 * creates the profile.
 */
import type { CompanyProfile } from '../../../src/business/company-profile/records';
import { flagField, sentFields, trimmedField, type Fields } from '../../fields';
import { uploadedFile } from '../../files';
import { Refusal, type Service } from '../../service';

/**
 * An explicit null clears the field; anything else is read as text with a limit of 500.
 */
const orNull = (fields: Fields, name: string): string | null =>
  (fields as Record<string, unknown>)[name] === null ? null : trimmedField(fields, name, 500);

/**
 * The base under each profile, so one saved with a few fields still has all the others.
 */
const EMPTY: CompanyProfile = {
  legal_name: '',
  company_address: null,
  company_phone: null,
  company_email: null,
  company_website: null,
  company_registration: null,
  company_country: 'FR',
  company_vat_number: null,
  show_on_documents: true,
  company_logo_url: null,
};

/** How a company presents itself on its papers; a new one has no profile until it is first saved. */
export function companyProfile(service: Service): void {
  const profiles = new Map<number, CompanyProfile>();
  // Apart from the profiles, so a logo can be uploaded before the first save and appears once a
  // profile exists.
  const logos = new Map<number, string>();

  // Accounts known at the start get a filled profile; the rest meet the 404 until they save one.
  for (const [ownerId, admin] of service.world.admins) {
    profiles.set(ownerId, {
      ...EMPTY,
      legal_name: admin.company_name,
      company_address: '18 quai Saint-Vincent\n69001 Lyon',
      company_phone: '+33 4 72 00 11 22',
      company_email: admin.email,
      company_website: 'https://www.lumen.example',
      company_registration: admin.tax_id,
      company_vat_number: 'FR 12 843129765',
    });
  }
  const shown = (ownerId: number) => {
    const profile = profiles.get(ownerId);
    if (!profile) throw new Refusal(404, "Cette entreprise n'a pas encore de profil", 'no_profile');
    return { profile: { ...profile, company_logo_url: logos.get(ownerId) ?? null } };
  };

  service.route('GET', '/admin/business-profile', 'admin', ({ userId }) => shown(userId));

  service.route('PATCH', '/admin/business-profile', 'admin', ({ userId, body }) => {
    const changes = sentFields<Omit<CompanyProfile, 'company_logo_url'> & Record<string, unknown>>(body, {
      legal_name: trimmedField,
      company_address: orNull,
      company_phone: orNull,
      company_email: orNull,
      company_website: orNull,
      company_registration: orNull,
      company_country: trimmedField,
      company_vat_number: orNull,
      show_on_documents: flagField,
    });
    // Later spreads win: defaults, then the stored profile, then the changes. On a first save the
    // stored part is undefined, which spreads to nothing.
    profiles.set(userId, { ...EMPTY, ...profiles.get(userId), ...changes });
    return shown(userId);
  });

  service.route('POST', '/admin/business-profile/logo', 'admin', (call) => {
    const path = service.files.publish(uploadedFile(call, 'logo', 'image'));
    logos.set(call.userId, path);
    return { logo_url: path };
  });

  service.route('DELETE', '/admin/business-profile/logo', 'admin', ({ userId }) => {
    // Removes only the link to the logo; with no logo set, this does nothing and the route still
    // succeeds.
    logos.delete(userId);
    return {};
  });
}
