import { accountSession } from './accountSession';

export const activeAccount = () => accountSession.getSnapshot().user?.id;

/** For a change of several steps: what this returns waits, where another account has come meanwhile, until the one that began is back. */
export function rememberAccount(): () => Promise<void> {
  const begun = activeAccount();
  return async () => {
    if (activeAccount() === begun) return;
    await new Promise<void>((resolve) => {
      const leave = accountSession.subscribe(() => {
        if (activeAccount() !== begun) return;
        leave();
        resolve();
      });
    });
  };
}
