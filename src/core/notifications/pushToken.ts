import { authApi } from '@/core/api/authApi';
import { ownExchange } from '@/core/api/ownExchange';
import { push } from '@/platform/phone/push';

/** Helps to find out why somebody hears nothing; it never fails. */
async function report(token: string, outcome: { status: 'null_token' } | { status: 'error'; message: string }) {
  const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${token}` };
  const body = JSON.stringify({ ...outcome, platform: 'android' });
  await ownExchange('/auth/push-debug', { method: 'POST', headers, body }, { refusal: 'plain' }).catch(() => {});
}

let sending: Promise<unknown> = Promise.resolve();

/** Tells the service where this account's phone is. `isStillHere` is asked last: the system's question can stay open for minutes. */
export async function sendPushToken(token: string, isStillHere: () => boolean): Promise<void> {
  if (!push.isSupported) return;
  try {
    const pushToken = await push.requestToken();
    if (!isStillHere()) return;
    if (!pushToken) return await report(token, { status: 'null_token' });
    const exchange = authApi.updateMe(token, { pushToken });
    sending = exchange.catch(() => {});
    await exchange;
  } catch (failure) {
    if (isStillHere()) await report(token, { status: 'error', message: String(failure) });
  }
}

/** Ends the pushes to this device; it never fails. An address that is still on its way must not arrive later. */
export async function unregisterPushToken(token: string): Promise<void> {
  await sending;
  await authApi.updateMe(token, { pushToken: null }).catch(() => {});
}
