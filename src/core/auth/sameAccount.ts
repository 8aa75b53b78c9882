import { accountSession } from './accountSession';

/** For a change of several steps: answers later whether the account that began it is still the one signed in. */
export function rememberAccount(): () => boolean {
  const current = () => accountSession.getSnapshot().user?.id;
  const begun = current();
  return () => current() === begun;
}
