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
}

/**
 * Whether the user really wants it. Leaving the question means no, and so does an answer for another account: it may have
 * come in front while the question stood there.
 */
export async function confirm({ title, message, yes, no = i18n.t('common.cancel'), isDestructive = false }: Question): Promise<boolean> {
  const buttons = [
    { label: no, style: 'cancel' },
    { label: yes, style: isDestructive ? 'destructive' : 'default' },
  ] as const;
  const asked = activeAccount();
  return (await showDialog({ title, message, buttons })) === 1 && activeAccount() === asked;
}
