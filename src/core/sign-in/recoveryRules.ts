import { ddmmyyyyToIso } from '@/core/format/dates';
import type { TextKey } from '@/i18n';

export const MAX_REMINDERS = 3;
const MIN_PASSWORD_LENGTH = 8;

export interface RecoveryPasswordForm {
  password: string;
  confirmation: string;
  birthDate: string;
}

export const isEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);

/** The first thing that is wrong with a new recovery password, or the date to send with it. */
export function checkRecoveryPassword(form: RecoveryPasswordForm): { error: TextKey } | { date: string } {
  if (form.password.length < MIN_PASSWORD_LENGTH) return { error: 'accountRecovery.errorPasswordTooShort' };
  if (form.password !== form.confirmation) return { error: 'accountRecovery.errorPasswordMismatch' };
  const date = ddmmyyyyToIso(form.birthDate.trim());
  return date ? { date } : { error: 'accountRecovery.errorDobFormat' };
}
