import { NavigationContext } from '@react-navigation/native';
import { useContext, useRef, useState } from 'react';
import { errorMessage } from '@/core/api/errorTexts';
import { wasUnanswered } from '@/core/api/unanswered';
import { type Attempt, attempts } from '@/core/attempts';
import { rememberAccount } from '@/core/auth/sameAccount';
import { type Asker, useAsk } from '@/core/auth/useAsk';
import { useAuth } from '@/core/auth/useAuth';
import { type DialogOptions, showDialog } from '@/core/ui/over/dialog';
import { useTranslation } from '@/i18n';
import { renewWhatIsInView } from './useLoaded';

/**
 * What the user reads when it fails: the screen's words where the service has none, or whatever is made of the failure.
 * A function that returns nothing has told them itself.
 */
type FailureWords = string | ((failure: unknown) => string | DialogOptions | void);

interface SendOptions {
  /** In whose name; `anyone` is for what needs no account, or makes one. */
  as?: Asker | 'anyone';
  /** The failure becomes `error`, for a line in the page, in place of a dialog. */
  inPage?: boolean;
  /** A press while another one is on its way sends too: for the rows of a list, each with its own change. */
  several?: boolean;
}

export interface HowToSend<Answer> {
  /** Other words than the hook's, where one screen sends several things. */
  words?: FailureWords;
  /** For what must not go out twice, because it reaches others or costs money. */
  attempt?: Attempt<Answer>;
}

/**
 * What the user sends, beside `useLoaded` for what they read. A second press meanwhile does nothing. `done` gets the
 * answer, and is the place to empty a field. Where the account has changed meanwhile, it waits until the one that sent
 * is back, and so does a failure.
 *
 * Where the answer got lost, the service may have stored what was sent: the lists in view are read again. What must not
 * go out twice says how it can be found:
 *
 *     const find = async (token: string) => (await notesApi.list(token)).filter((note) => isSameText(note.text, text));
 *     send(write, done, { attempt: { place: 'note', of: [text], find } });
 *
 *     const { busy, send } = useSend(t('wallet.errorAdd'));
 *     const add = () => send((token) => walletApi.add(token, typed), () => setTyped(''));
 */
export function useSend(words?: FailureWords, { as = 'user', inPage = false, several = false }: SendOptions = {}) {
  const { t } = useTranslation();
  const signedIn = useAuth().user?.id;
  // Signing in changes the account before it has ended, and a second press then is still one too many.
  const account = as === 'anyone' ? undefined : signedIn;
  // What began with a picker, a camera or a question may be sent long after the screen that asked has gone.
  const [owner, setOwner] = useState(() => ({ account, isBack: rememberAccount() }));
  if (owner.account !== account) setOwner({ account, isBack: rememberAccount() });
  const ask = useAsk(as === 'business' ? as : 'user');
  const screen = useContext(NavigationContext);
  const [error, setError] = useState<string | null>(null);
  const [running, setRunning] = useState<readonly { account: number | undefined }[]>([]);
  const latest = useRef(running);
  const isBusy = () => latest.current.some((sending) => sending.account === account);
  const run = (next: typeof running) => setRunning((latest.current = next));

  function tell(failure: unknown, said: FailureWords): void {
    const text = typeof said === 'string' ? errorMessage(failure, said) : said(failure);
    if (!text) return;
    if (typeof text !== 'string') void showDialog(text);
    else if (inPage) setError(text);
    else void showDialog({ title: t('common.error'), message: text });
  }

  async function exchange<Answer>(
    write: (token: string) => Promise<Answer>,
    done: ((answer: Answer) => unknown) | undefined,
    { words: said = words ?? t('common.unknownError'), attempt }: HowToSend<Answer>,
  ): Promise<void> {
    if (isBusy() && !several) return;
    const sending = { account };
    run([...latest.current, sending]);
    setError(null);
    const ownersTurn = async () => as === 'anyone' || owner.isBack();
    const once = attempt && attempts.begin(account, attempt, write);
    try {
      const sendIt = once?.send ?? write;
      const answer = await (as === 'anyone' ? sendIt('') : ask(sendIt));
      if (done) await ownersTurn();
      once?.end();
      const hasLeft = screen?.isFocused() === false;
      await done?.(answer);
      // The screen that the user went to has asked before this was stored.
      if (hasLeft) renewWhatIsInView();
    } catch (failure) {
      once?.letGo();
      await ownersTurn();
      if (wasUnanswered(failure)) renewWhatIsInView();
      tell(failure, said);
    }
    run(latest.current.filter((other) => other !== sending));
  }

  return {
    busy: running.some((sending) => sending.account === account),
    error,
    /** Also for what is wrong before anything is sent. */
    setError,
    send: <Answer>(
      write: (token: string) => Promise<Answer>,
      done?: (answer: Answer) => unknown,
      how: HowToSend<Answer> = {},
    ): void => void exchange(write, done, how),
  };
}
