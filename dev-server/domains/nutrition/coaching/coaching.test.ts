/*
 * Runs the service for real and follows two stories over HTTP: a conversation with a human coach,
 * and an invitation by link. Both tests share one running service but act as different users, so
 * neither reads the other's messages or follow-up. Time is moved through the controls rather than
 * waited for.
 */
import { startService, type RunningService } from '../../..';

let running: RunningService;
beforeAll(async () => (running = await startService({ lively: true })));
afterAll(() => running.close());

test('a human coach answers what is written to both, and no longer once the user has left', async () => {
  const token = running.controls.actAs(6);
  const ask = async (method: string, path: string, body?: object) => {
    const headers = { Authorization: `Bearer ${token}` };
    return (await (await fetch(running.url + path, { method, headers, body: body && JSON.stringify(body) })).json()) as any;
  };
  const unread = async () => (await ask('GET', '/nutrition/dashboard')).unread_messages;
  const coachMessages = async () => {
    // The coach answers after 15 seconds and the AI after 2.5, so 20 seconds let both come due.
    running.controls.moveClock(20_000);
    const { messages } = await ask('GET', '/nutrition/messages');
    return messages.filter(({ sender_type }: any) => sender_type === 'coach');
  };
  await ask('POST', '/nutrition/messages/init');
  // The welcome is shown in the answer to init itself and counts as read.
  expect(await unread()).toBe(0);
  await ask('POST', '/nutrition/coach/subscribe/18');
  await ask('POST', '/nutrition/messages', { content: 'Bonjour', recipient: 'both' });
  expect(await coachMessages()).toMatchObject([{ coach_display_name: 'Mehdi Benali' }]);
  // The clock has not moved between this message and the departure, so the coach's answer is still
  // waiting when the follow-up ends. It is then dropped, and the count stays at the one earlier
  // answer.
  await ask('POST', '/nutrition/messages', { content: 'Encore', recipient: 'both' });
  await ask('DELETE', '/nutrition/coach');
  expect(await coachMessages()).toHaveLength(1);
  expect((await ask('GET', '/nutrition/profile')).profile.coach_admin_id).toBeUndefined();
});

test('the link of an invitation leads to a page on which a coach accepts it, once', async () => {
  const headers = { Authorization: `Bearer ${running.controls.actAs(7)}` };
  const ask = async (method: string, path: string) => (await fetch(running.url + path, { method, headers })).json() as Promise<any>;
  const { link } = await ask('POST', '/nutrition/coach-invite');
  expect(await (await fetch(link)).text()).toContain('<button name="coach" value="18">Mehdi Benali</button>');
  const body = new FormData();
  body.set('coach', '18');
  // The page's form needs no token: the link alone identifies the invitation.
  expect((await fetch(link, { method: 'POST', body })).status).toBe(200);
  expect(await ask('GET', '/nutrition/coach/info')).toMatchObject({ display_name: 'Mehdi Benali' });
  // The first POST used the link up, so the same one now answers 410.
  expect((await fetch(link, { method: 'POST', body })).status).toBe(410);
});
