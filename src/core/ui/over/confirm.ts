import i18n from '@/i18n';
import { showDialog } from './dialog';

interface Question {
  title: string;
  message?: string;
  /** What the button says that does it; the other one is "cancel". */
  yes: string;
  isDestructive?: boolean;
}

/** Whether the user really wants it. Leaving the question means no. */
export async function confirm({ title, message, yes, isDestructive = false }: Question): Promise<boolean> {
  const buttons = [
    { label: i18n.t('common.cancel'), style: 'cancel' },
    { label: yes, style: isDestructive ? 'destructive' : 'default' },
  ] as const;
  return (await showDialog({ title, message, buttons })) === 1;
}
