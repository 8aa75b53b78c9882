import type { TextKey } from '@/i18n';

const MIN_LENGTH = 8;

export interface BackupPasswordForm {
  current: string;
  password: string;
  confirmation: string;
}

/**
 * The first thing that is wrong with a new backup password, or the password to send.
 * The lock compares what is typed there without blanks around it, so none may be kept.
 */
export function checkBackupPassword(form: BackupPasswordForm, hasPassword: boolean): { error: TextKey } | { password: string } {
  const password = form.password.trim();
  if (password.length < MIN_LENGTH) return { error: 'business.errorPasswordTooShort' };
  if (password !== form.confirmation.trim()) return { error: 'business.errorPasswordMismatch' };
  if (hasPassword && !form.current) return { error: 'business.errorCurrentPasswordRequired' };
  return { password };
}
