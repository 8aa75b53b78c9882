/*
 * Takes an application from accepted terms to an active coach. Accepting stores a fingerprint,
 * applying requires it and stores a pending application, and a delayed review turns that same
 * object active, adds the coach's public profile and, if needed, an admin account. The map of
 * applications is shared per service, while the fingerprints live inside this one registration.
 * Documents can be sent again at a later time, which updates the flags on the stored application.
 */
import type { CoachApplication } from '../../../../src/nutrition/coaching/records';
import { choiceField, listField, textField, trimmedField } from '../../../fields';
import { uploadedFile } from '../../../files';
import { perService } from '../../../perService';
import { Refusal, type Call, type Service } from '../../../service';
import { addCoach } from './coaches';

const REVIEW_MS = 60_000;
const TYPES = ['nutritionniste', 'dieteticien', 'medecin', 'coach_sportif', 'coach_alimentaire', 'kinesitherapeute'] as const;
/**
 * Depends on the order of TYPES: the first three are the ones that need a diploma, so a new type
 * must be inserted on the right side of that cut.
 */
const WITH_DIPLOMA: readonly string[] = TYPES.slice(0, 3);
const PAPERS = ['id_card', 'electricity_bill', 'diploma'] as const;
/**
 * Compared with the MIME type of the upload, so a GIF is refused with 415.
 */
const ACCEPTED = ['image/jpeg', 'image/png', 'image/webp', 'application/pdf'];

export const applicationsOf = perService(() => new Map<number, CoachApplication>());

/**
 * Returns true or throws, so its result can be used directly as the value of a has_ flag.
 */
function paperOf(call: Call, name: (typeof PAPERS)[number]): true {
  const { mimeType } = uploadedFile(call, name);
  if (!ACCEPTED.includes(mimeType)) throw new Refusal(415, 'Envoyez une photo ou un PDF');
  return true;
}

/** How somebody becomes a coach: the accepted terms, the papers, the review a minute later. */
export function applications(service: Service): void {
  const stored = applicationsOf(service);
  const fingerprints = new Map<number, string>();

  function review(userId: number, application: CoachApplication): void {
    // The timer may fire after the application was replaced or decided. Comparing the objects, not
    // the user ids, makes an old timer leave a newer application alone.
    if (stored.get(userId) !== application || application.status !== 'pending') return;
    Object.assign(application, { status: 'active', reviewed_at: new Date(service.now()).toISOString() });
    const user = service.world.users.get(userId);
    const types = application.qualification_types;
    // The first type that needs a diploma becomes the profession: ['coach_sportif', 'medecin']
    // gives 'medecin'. With none, the category is 'orvane'.
    const profession = types.find((type) => WITH_DIPLOMA.includes(type));
    const name = `${application.first_name} ${application.last_name}`;
    addCoach(service, {
      user_id: userId,
      display_name: name,
      avatar_url: user?.avatar_url,
      languages: [user?.preferred_language ?? 'fr'],
      qualification: profession ? { category: 'diplome', profession } : { category: 'orvane' },
      qualification_types: types,
    });
    // An existing admin account is kept as it is, with its own name and modules.
    if (service.world.admins.has(userId)) return;
    const nothing = { tax_id: null, entity_type: null, city: null, password_hash: null };
    service.world.admins.set(userId, {
      ...nothing,
      id: service.world.nextId(),
      company_name: name,
      email: application.professional_email,
      modules: [],
    });
  }

  service.route('POST', '/nutrition/cgv/accept', 'user', ({ userId, body }) => {
    choiceField(body, 'cgv_type', ['coach']);
    const fingerprint = textField(body, 'text_sha256');
    // A SHA-256 digest in hexadecimal has 64 digits; capitals are refused.
    if (!/^[0-9a-f]{64}$/.test(fingerprint)) throw new Refusal(400, 'Empreinte invalide');
    fingerprints.set(userId, fingerprint);
    return {};
  });

  service.route('GET', '/nutrition/coach/application-status', 'user', ({ userId }) => ({
    application: stored.get(userId) ?? null,
  }));

  service.route('POST', '/nutrition/coach/apply', 'user', (call) => {
    const { userId, body, files } = call;
    if (!fingerprints.has(userId)) throw new Refusal(403, 'Acceptez d’abord les conditions');
    const before = stored.get(userId)?.status;
    // A pending or active application blocks a second one; after a rejection the user may apply
    // again, and the new object replaces the old.
    if (before && before !== 'rejected') throw new Refusal(409, 'Votre candidature est déjà enregistrée');
    // The types arrive as JSON text, so they are parsed and wrapped in an object that listField
    // can read by name.
    const types = listField({ types: JSON.parse(textField(body, 'qualification_types')) }, 'types', (fields, name) =>
      choiceField(fields, name, TYPES),
    );
    // The papers are checked while the object is built, before anything is stored, so a refused
    // file leaves no application behind. The diploma is checked just when one was sent; otherwise
    // its flag is false.
    const application: CoachApplication = {
      status: 'pending',
      review_note: null,
      first_name: trimmedField(body, 'first_name', 80),
      last_name: trimmedField(body, 'last_name', 80),
      professional_email: trimmedField(body, 'professional_email', 200),
      phone: trimmedField(body, 'phone', 40),
      applied_at: new Date(service.now()).toISOString(),
      reviewed_at: null,
      qualification_types: types,
      has_id_card: paperOf(call, 'id_card'),
      has_electricity_bill: paperOf(call, 'electricity_bill'),
      has_diploma: files.some(({ field }) => field === 'diploma') && paperOf(call, 'diploma'),
    };
    if (!application.has_diploma && types.some((type) => WITH_DIPLOMA.includes(type))) {
      throw new Refusal(400, 'Votre qualification demande un diplôme');
    }
    stored.set(userId, application);
    // The closure holds this very object, which review compares with the stored one.
    service.later(REVIEW_MS, () => review(userId, application));
    return { application };
  });

  service.route('PATCH', '/nutrition/coach/application-documents', 'user', (call) => {
    const application = stored.get(call.userId);
    if (!application) throw new Refusal(404, 'Aucune candidature');
    // One paper is taken per request, the first in the order of PAPERS: with an id card and a
    // diploma together, the id card is used.
    const name = PAPERS.find((paper) => call.files.some(({ field }) => field === paper));
    if (!name) throw new Refusal(400, 'Aucun document reçu');
    application[`has_${name}`] = paperOf(call, name);
    return { application };
  });
}
