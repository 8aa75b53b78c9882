import { openedUrls } from '@/platform/testing/openUrl';
import { openLink } from './openLink';

test('only expected kinds of address leave the app', async () => {
  const opened = ['https://a.test/x', 'HTTPS://a.test', 'http://service.test/uploads/a.pdf', 'mailto:a@b.test'];
  const refused = [
    'http://a.test',
    'http://service.test.evil.test/',
    'intent://a#Intent;end',
    'javascript:alert(1)',
    ' javascript:alert(1)',
    '/uploads/a.pdf',
    '',
    null,
  ];
  for (const url of [...opened, ...refused]) expect([url, await openLink(url, ['mailto'])]).toEqual([url, opened.includes(url!)]);
  expect(openedUrls).toEqual(opened);
});
