import { ApiError } from '@/core/api/ApiError';
import type { authApi } from '@/core/api/authApi';
import type { StoredSession } from '@/core/api/records/account';
import { networkErrorMessage } from '@/core/api/request';

function insistOn(isWhole: unknown): void {
  if (!isWhole) throw new ApiError(networkErrorMessage('unreachable'), 0);
}

async function account(answer: Promise<StoredSession>): Promise<StoredSession> {
  const session = await answer;
  insistOn(session.token && session.user?.id);
  return session;
}

async function adminSession<Answer extends { token: string }>(answer: Promise<Answer>): Promise<Answer> {
  const session = await answer;
  insistOn(session.token);
  return session;
}

/**
 * The calls whose answers are stored as accounts. The sign-in page of a hotel's network answers in place of the
 * service, and with success.
 */
export const withWholeAnswers = (auth: typeof authApi): typeof authApi => ({
  ...auth,
  deviceSignup: (...given) => account(auth.deviceSignup(...given)),
  loginOtherDevice: (...given) => account(auth.loginOtherDevice(...given)),
  upgradeToPro: (...given) => adminSession(auth.upgradeToPro(...given)),
  proSession: (...given) => adminSession(auth.proSession(...given)),
});
