import { startService, type RunningService } from '.';

let running: RunningService;
beforeAll(async () => (running = await startService()));
afterAll(() => running.close());

test('answers a browser of another origin and says what it does not know', async () => {
  const allowed = await fetch(`${running.url}/nowhere`, { method: 'OPTIONS' });
  expect(allowed.headers.get('access-control-allow-headers')).toContain('Bypass-Tunnel-Reminder');
  const missing = await fetch(`${running.url}/nowhere`);
  expect(missing.status).toBe(404);
  expect(await missing.json()).toHaveProperty('error');
});
