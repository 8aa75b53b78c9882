import { startService, type RunningService } from '../../../dev-server';
import { talkTo } from '@/platform/testing/settings';
import { sendOnce } from './sendOnce';

const ME = 1;
let running: RunningService;

beforeAll(async () => {
  running = await startService();
  talkTo(running.url);
});
afterAll(() => running.close());

test.each([
  ['somebody whom the user talks with', 2, { delivered: true, dmRoomId: expect.any(Number) }],
  ['somebody who is asked first', 13, { delivered: false }],
])('a message to %s whose answer got lost has been sent, and none goes out twice', async (_, id, answer) => {
  const token = running.controls.actAs(ME);
  const send = () => sendOnce(ME, id, "J'arrive")(token);
  const sentCount = () => running.controls.seen.filter(({ path }) => path === '/zindo/send').length;

  running.controls.plan('/zindo/send', { kind: 'drop' });
  await expect(send()).rejects.toMatchObject({ status: 0 });
  running.controls.plan('/zindo/send', { kind: 'lose' });
  const before = sentCount();
  expect(await send()).toMatchObject(answer);
  expect(sentCount()).toBe(before + 1);

  // The same told once more is not taken for the one before.
  running.controls.plan('/zindo/send', { kind: 'drop' });
  await expect(sendOnce(ME, id, "J'arrive")(token)).rejects.toMatchObject({ status: 0 });
});
