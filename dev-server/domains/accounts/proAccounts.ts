/*
 * Turns users into companies and gives them their sessions. A company is an ordinary user plus an
 * admin record, held in `world.admins` under the user's id, and it works with two tokens: one of
 * kind "admin" and the plain one of the user. One company is seeded on registration; others come
 * from the upgrade route.
 */
import { textField, trimmedField } from '../../fields';
import { passwordFits } from '../../passwords';
import { Refusal, type Service } from '../../service';
import type { AdminRecord } from '../../world';
import { createUser, ownUser } from './accounts';
import { company } from './people.seed';

const MODULES = [
  'crm', 'devis', 'contacts', 'sequences', 'articles', 'invoices', 'erp', 'cee', 'mpr', 'helpdesk',
  'chatbot', 'conferences', 'copywriter', 'agenda', 'sign', 'attendance', 'tasks', 'analytics', 'trading',
];

/** The admin record as the app gets it. */
function publicAdmin(record: AdminRecord) {
  // The hash must not reach the app; everything else in the record does.
  const { password_hash: _, ...admin } = record;
  return admin;
}

/**
 * Blank text and values that are not strings become null; other text is trimmed.
 */
const textOrNull = (value: unknown) => (typeof value === 'string' && value.trim() ? value.trim() : null);

export function proAccounts(service: Service): void {
  const { world } = service;
  const adminSession = (userId: number) => ({
    token: service.issueToken(userId, 'admin'),
    admin: publicAdmin(world.admins.get(userId)!),
  });

  // The record gets an id of its own, different from the user id it is filed under. `id` and
  // `modules` come last, so `fields` can't override them, and all companies share the one
  // `MODULES` array.
  function addAdmin(userId: number, fields: Pick<AdminRecord, 'company_name'> & Partial<AdminRecord>): void {
    const nothing = { email: null, tax_id: null, entity_type: null, city: null, password_hash: null };
    world.admins.set(userId, { ...nothing, ...fields, id: world.nextId(), modules: MODULES });
  }

  const owner = createUser(world, 100, company.name, {
    account_kind: 'pro',
    recovery_email: company.email,
    seeded: true,
  });
  addAdmin(owner.id, {
    company_name: company.name,
    email: company.email,
    tax_id: company.taxId,
    city: company.city,
    password_hash: company.passwordHash,
  });

  service.route('POST', '/auth/upgrade-to-pro', 'user', ({ userId, body }) => {
    const legalName = trimmedField(body, 'legalName');
    // Checked before anything changes, since `addAdmin` would replace the existing record, its
    // password hash included.
    if (world.admins.has(userId)) throw new Refusal(409, 'Ce compte est déjà professionnel', 'already_pro');
    const user = world.users.get(userId)!;
    // The company's name takes the place of the user's handle. It isn't checked against other
    // names, as company names may repeat.
    Object.assign(user, { display_name: legalName, account_kind: 'pro' });
    addAdmin(userId, {
      company_name: legalName,
      tax_id: textOrNull(body.taxId),
      entity_type: textOrNull(body.entityType),
      city: textOrNull(body.city),
    });
    return { user: ownUser(user), ...adminSession(userId) };
  });

  service.route('POST', '/auth/pro-session', 'user', ({ userId }) => {
    if (!world.admins.has(userId)) throw new Refusal(403, "Ce compte n'est pas professionnel", 'not_pro');
    return adminSession(userId);
  });

  service.route('POST', '/admin/auth/reconnect-mobile', 'nobody', async ({ body }) => {
    const email = textField(body, 'email').trim().toLowerCase();
    const password = textField(body, 'password');
    for (const [userId, admin] of world.admins) {
      // A record without an email never matches, so companies made by the upgrade route, which
      // stores neither email nor password, can't reconnect here.
      if (admin.email?.toLowerCase() !== email || !(await passwordFits(password, admin.password_hash))) continue;
      const user = world.users.get(userId);
      if (!user) throw new Refusal(404, 'no_linked_account', 'no_linked_account');
      const { token: adminToken, admin: record } = adminSession(userId);
      return { user: ownUser(user), passengerToken: service.issueToken(userId), adminToken, admin: record };
    }
    throw new Refusal(401, 'Identifiants invalides', 'invalid_credentials');
  });

  service.route('POST', '/passenger/auth/admin-token', 'user', ({ userId, request }) => {
    // This case is answered as a normal body with an `error` field, not thrown as a `Refusal`.
    if (!world.admins.has(userId)) return { error: 'no_admin_account' };
    // The token stands after the "#", a part that browsers don't send to the server when they load
    // the page.
    return { adminUrl: `http://${request.headers.host}/back-office/#token=${service.issueToken(userId, 'admin')}` };
  });
}
