import { activeAccount } from '@/core/auth/sameAccount';
import i18n from '@/i18n';
import { showDialog } from './dialog';

interface Question {
  title: string;
  message?: string;
  /** What the button says that does it. */
  yes: string;
  /** "Cancel", where nothing is given. */
  no?: string;
  isDestructive?: boolean;
  /** For a "no" that throws something away: nothing but its button says it. */
  needsAnswer?: boolean;
}

/**
 * Whether the user really wants it. Leaving the question means no, and so does an answer for another account: it may have
 * come in front while the question stood there.
 */
export async function confirm(question: Question): Promise<boolean> {
  const { title, message, yes, no = i18n.t('common.cancel'), isDestructive = false, needsAnswer } = question;
  const buttons = [
    { label: no, style: 'cancel' },
    { label: yes, style: isDestructive ? 'destructive' : 'default' },
  ] as const;
  const asked = activeAccount();
  return (await showDialog({ title, message, buttons, needsAnswer })) === 1 && activeAccount() === asked;
}
