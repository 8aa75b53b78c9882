import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';

/** Whether the user really wants to delete something. */
export async function askToDelete(title: string, message: string): Promise<boolean> {
  const choice = await showDialog({
    title,
    message,
    buttons: [
      { label: i18n.t('nutrition.cancel'), style: 'cancel' },
      { label: i18n.t('nutrition.delete'), style: 'destructive' },
    ],
  });
  return choice === 1;
}
