import { authApi } from '@/core/api/authApi';
import { json, request } from '@/core/api/request';
import { push } from '@/platform/phone/push';

/** Helps to find out why somebody hears nothing; it never fails. */
async function report(token: string, outcome: { status: 'null_token' } | { status: 'error'; message: string }) {
  await request('/auth/push-debug', json('POST', { ...outcome, platform: 'android' }), token).catch(() => {});
}

let sending: Promise<unknown> = Promise.resolve();

/** Tells the service where this account's phone is. `isStillHere` is asked last: the system's question can stay open for minutes. */
export async function sendPushToken(token: string, isStillHere: () => boolean, mayAsk = true): Promise<void> {
  if (!push.isSupported) return;
  try {
    const pushToken = await push.requestToken(mayAsk);
    if (!isStillHere()) return;
    if (!pushToken) return mayAsk ? await report(token, { status: 'null_token' }) : undefined;
    const exchange = authApi.updateMe(token, { pushToken });
    sending = exchange.catch(() => {});
    await exchange;
  } catch (failure) {
    if (isStillHere()) await report(token, { status: 'error', message: String(failure) });
  }
}

/** Ends the pushes to this device; it never fails. An address that is still on its way must not arrive later. */
export async function unregisterPushToken(token: string): Promise<void> {
  // The account has one address, and where no push arrives it is another phone's.
  if (!push.isSupported) return;
  await sending;
  await authApi.updateMe(token, { pushToken: null }).catch(() => {});
}
