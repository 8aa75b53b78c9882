import { apiErrorStatus } from '@/core/api/errorTexts';
import { confirm } from '@/core/ui/over/confirm';
import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';
import { discardFile } from '@/platform/files/localFile';

interface Sending {
  send: () => Promise<unknown>;
  /** Whether it has arrived although the answer got lost: asked before it is sent once more. */
  hasArrived?: () => Promise<boolean>;
  /** The words for what went wrong. */
  explain: (failure: unknown) => { title: string; message: string };
}

/** Too slow a line and too many questions pass. */
const passing = [408, 429];

const isRefused = (failure: unknown): boolean => {
  const status = apiErrorStatus(failure) ?? 0;
  return status >= 400 && status < 500 && !passing.includes(status);
};

/** Sends something again as often as the user wants when the line breaks. Answers whether it arrived. */
export async function sendPatiently({ send, hasArrived, explain }: Sending): Promise<boolean> {
  for (let isRetry = false; ; isRetry = true) {
    try {
      if (!isRetry || !(await hasArrived?.())) await send();
      return true;
    } catch (failure) {
      if (isRefused(failure)) {
        void showDialog(explain(failure));
        return false;
      }
      if (!(await confirm({ ...explain(failure), yes: i18n.t('common.retry') }))) return false;
    }
  }
}

/** The same for a file about somebody's health: nothing of it stays on the phone. */
export async function sendFile({ uri, ...sending }: Sending & { uri: string }): Promise<boolean> {
  try {
    return await sendPatiently(sending);
  } finally {
    discardFile(uri);
  }
}
