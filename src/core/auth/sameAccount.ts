import { accountSession } from './accountSession';

/** For a change of several steps: what this returns waits, where another account has come meanwhile, until the one that began is back. */
export function rememberAccount(): () => Promise<void> {
  const current = () => accountSession.getSnapshot().user?.id;
  const begun = current();
  return async () => {
    if (current() === begun) return;
    await new Promise<void>((resolve) => {
      const leave = accountSession.subscribe(() => {
        if (current() !== begun) return;
        leave();
        resolve();
      });
    });
  };
}
