import { apiErrorStatus } from '@/core/api/errorTexts';
import { type Attempt, attempts } from '@/core/attempts';
import { activeAccount } from '@/core/auth/sameAccount';
import { confirm } from '@/core/ui/over/confirm';
import { showDialog } from '@/core/ui/over/dialog';
import i18n from '@/i18n';
import { discardFile } from '@/platform/files/localFile';

interface Sending<Answer> {
  token: string;
  send: (token: string) => Promise<Answer>;
  /** For what the service stores: once is enough. */
  attempt?: Attempt<Answer>;
  /** The words for what went wrong. */
  explain: (failure: unknown) => { title: string; message: string };
}

/** Too slow a line and too many questions pass. */
const passing = [408, 429];

const isRefused = (failure: unknown): boolean => {
  const status = apiErrorStatus(failure) ?? 0;
  return status >= 400 && status < 500 && !passing.includes(status);
};

/** Sends something again as often as the user wants when the line breaks. Without an answer it has not arrived. */
export async function sendPatiently<Answer>({ token, send, attempt, explain }: Sending<Answer>): Promise<{ answer: Answer } | null> {
  const sender = activeAccount();
  const once = attempt && attempts.begin(sender, attempt, send);
  async function isWantedStill(failure: unknown): Promise<boolean> {
    // It says nothing to another account.
    if (activeAccount() !== sender) return false;
    if (!isRefused(failure)) return confirm({ ...explain(failure), yes: i18n.t('common.retry'), needsAnswer: true });
    void showDialog(explain(failure));
    return false;
  }
  for (;;) {
    try {
      const answer = await (once?.send ?? send)(token);
      once?.end();
      return { answer };
    } catch (failure) {
      if (await isWantedStill(failure)) continue;
      once?.letGo();
      return null;
    }
  }
}

/** The same for a file about somebody's health: nothing of it stays on the phone. */
export async function sendFile<Answer>({ uri, ...sending }: Sending<Answer> & { uri: string }) {
  try {
    return await sendPatiently(sending);
  } finally {
    discardFile(uri);
  }
}
