import { API_BASE_URL } from '@/platform/settings';
import { openUrl } from '@/platform/phone/openUrl';
import { openPaper } from './openPaper';

jest.mock('@/platform/phone/openUrl', () => ({ openUrl: jest.fn(async () => true) }));

test.each(['@evil.example', '.evil.example/a', '//evil.example', '/\\evil.example', 'https://evil.example', '', null, 7])(
  'a file at %j stays closed',
  async (path) => {
    expect(await openPaper(path)).toBe(false);
    expect(openUrl).not.toHaveBeenCalled();
  },
);

test('a path of the service opens there', async () => {
  expect(await openPaper('/chat-media/a?b=1')).toBe(true);
  expect(openUrl).toHaveBeenCalledWith(`${API_BASE_URL}/chat-media/a?b=1`);
});
