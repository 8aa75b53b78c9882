import { showDialog } from '@/core/ui/dialog';
import i18n from '@/i18n';
import { shareText as shareWithSystem } from '@/platform/share';
import type { ShareOutcome } from '@/platform/share.types';

/** Opens the share sheet; where there is none, tells the user that the text waits on the clipboard. */
export async function shareText(text: string): Promise<ShareOutcome> {
  const outcome = await shareWithSystem(text);
  if (outcome === 'copied') {
    void showDialog({ title: i18n.t('copywriter.copiedTitle'), message: i18n.t('copywriter.copiedBody') });
  }
  return outcome;
}
