import { errorMessage, ifFound } from '@/core/api/errorTexts';
import { isRefusedToken } from '@/core/auth/sendAgain';
import { showDialog } from '@/core/ui/over/dialog';

/** What stands in a dialog now: each return of the user or the line asks again, and may fail again. */
const told = new Set<string>();

async function tell(failure: unknown, fallback: string): Promise<void> {
  if (told.has(fallback)) return;
  told.add(fallback);
  await showDialog({ title: 'Erreur', message: errorMessage(failure, fallback) });
  told.delete(fallback);
}

/** Loads something and says at once why it could not be loaded; the page offers to try again. */
export async function tellFailure<Answer>(loading: Promise<Answer>, fallback: string): Promise<Answer> {
  try {
    return await loading;
  } catch (failure) {
    // With another session it is asked for again.
    if (!isRefusedToken(failure)) void tell(failure, fallback);
    throw failure;
  }
}

/** The same for one record, which may be gone: then there is none. */
export const tellFailureOf = <Answer>(loading: Promise<Answer>, fallback: string): Promise<Answer | null> =>
  ifFound(tellFailure(loading, fallback));
