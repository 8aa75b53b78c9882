import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';
import { copyText } from '@/platform/phone/clipboard';

/** Puts a written text on the clipboard and says so. */
export async function copy(text: string): Promise<void> {
  const isCopied = await copyText(text);
  void showDialog(
    isCopied
      ? { title: i18n.t('copywriter.copiedTitle'), message: i18n.t('copywriter.copiedBody') }
      : { title: i18n.t('copywriter.errorTitle'), message: i18n.t('common.unknownError') },
  );
}
