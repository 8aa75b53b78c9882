/*
 * Keeps one backup password per company, as a hash in memory, and registers the routes that
 * report, set and confirm it. The passwords are lost when the service stops.
 */
import { textField } from '../../fields';
import { hashPassword, passwordFits } from '../../passwords';
import { Refusal, type Service } from '../../service';

const MIN_PASSWORD_LENGTH = 8;

/** The lock of a company's workspace. */
export function access(service: Service): void {
  /** Hash of the backup password, by user id. */
  const backupPasswords = new Map<number, string>();

  service.route('GET', '/admin/mini-apps/erp/security/status', 'admin', ({ userId }) => ({
    hasPassword: backupPasswords.has(userId),
  }));

  service.route('POST', '/admin/mini-apps/erp/security/password', 'admin', async ({ userId, body }) => {
    const password = textField(body, 'password');
    if (password.length < MIN_PASSWORD_LENGTH) throw new Refusal(400, 'Mot de passe trop court');
    const held = backupPasswords.get(userId);
    // The first password needs no proof; replacing one does. A missing or empty current password
    // gives 400 and a wrong one 403, each with its own code, and the old hash stays in both cases.
    if (held) {
      if (!body.currentPassword) throw new Refusal(400, 'Mot de passe actuel requis', 'current_password_required');
      if (!(await passwordFits(String(body.currentPassword), held))) {
        throw new Refusal(403, 'Mot de passe actuel incorrect', 'current_password_invalid');
      }
    }
    // Stored only once hashing has succeeded, so a failure keeps the former password.
    backupPasswords.set(userId, await hashPassword(password));
    return {};
  });

  service.route('POST', '/admin/mini-apps/erp/security/confirm-password', 'admin', async ({ userId, body }) => {
    const fits = await passwordFits(textField(body, 'password'), backupPasswords.get(userId) ?? null);
    if (!fits) throw new Refusal(403, 'Mot de passe incorrect', 'password_invalid');
    return {};
  });
}
