import { errorMessage, ifFound } from '@/core/api/errorTexts';
import { isRefusedToken } from '@/core/auth/sendAgain';
import { showDialog } from '@/core/ui/over/dialog';

/** Loads something and says at once why it could not be loaded; the page offers to try again. */
export async function tellFailure<Answer>(loading: Promise<Answer>, fallback: string): Promise<Answer> {
  try {
    return await loading;
  } catch (failure) {
    // With another session it is asked for again.
    if (!isRefusedToken(failure)) void showDialog({ title: 'Erreur', message: errorMessage(failure, fallback) });
    throw failure;
  }
}

/** The same for one record, which may be gone: then there is none. */
export const tellFailureOf = <Answer>(loading: Promise<Answer>, fallback: string): Promise<Answer | null> =>
  ifFound(tellFailure(loading, fallback));
