import { ddmmyyyyToIso } from '@/core/format/dates';

export const MAX_REMINDERS = 3;
const MIN_PASSWORD_LENGTH = 8;

export interface RecoveryPasswordForm {
  password: string;
  confirmation: string;
  birthDate: string;
}

export const isEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text.trim());

type RecoveryFault = 'short password' | 'other confirmation' | 'no date';

/** The first thing that is wrong with a new recovery password, or the date to send with it. */
export function checkRecoveryPassword(form: RecoveryPasswordForm): { fault: RecoveryFault } | { date: string } {
  if (form.password.length < MIN_PASSWORD_LENGTH) return { fault: 'short password' };
  if (form.password !== form.confirmation) return { fault: 'other confirmation' };
  const date = ddmmyyyyToIso(form.birthDate.trim());
  return date ? { date } : { fault: 'no date' };
}
