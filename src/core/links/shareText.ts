import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';
import type { PickedFile } from '@/platform/files/formFile.types';
import { shareText as shareWithSystem } from '@/platform/phone/share';
import type { ShareOutcome } from '@/platform/phone/share.types';
import { shareFile } from '@/platform/files/shareFile';
import type { FileShareOutcome } from '@/platform/files/shareFile.types';

function tellWhenCopied<Outcome extends FileShareOutcome>(outcome: Outcome): Outcome {
  if (outcome === 'copied') {
    void showDialog({ title: i18n.t('copywriter.copiedTitle'), message: i18n.t('copywriter.copiedBody') });
  }
  return outcome;
}

/** Opens the share sheet; where there is none, tells the user that the text waits on the clipboard. */
export const shareText = async (text: string): Promise<ShareOutcome> => tellWhenCopied(await shareWithSystem(text));

/** The same with a picture to the text, where the system takes both. */
export const shareTextAndFile = async (text: string, file: PickedFile): Promise<FileShareOutcome> =>
  tellWhenCopied(await shareFile(file, text));
