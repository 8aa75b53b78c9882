import { checkRecoveryPassword, isEmail, type RecoveryPasswordForm } from '@/core/sign-in/recoveryRules';
import type { TextKey } from '@/i18n';

interface RecoveryForm extends RecoveryPasswordForm {
  email: string;
}

const faultTexts = {
  'short password': 'profile.errorPasswordTooShort',
  'other confirmation': 'profile.errorPasswordMismatch',
  'no date': 'profile.errorInvalidDob',
} as const;

/** The first thing that is wrong, or what to send; an empty address takes the stored one back. */
export function checkRecoveryForm(form: RecoveryForm): { error: TextKey } | { date: string; email: string } {
  const check = checkRecoveryPassword(form);
  if ('fault' in check) return { error: faultTexts[check.fault] };
  const email = form.email.trim();
  return email && !isEmail(email) ? { error: 'profile.errorInvalidRecoveryEmail' } : { date: check.date, email };
}
