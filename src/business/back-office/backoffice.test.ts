import { runInNewContext } from 'node:vm';
import { decideWebRequest } from '@/core/links/webRequests';
import { handover } from '@/platform/phone/webHandover';
import { settings } from '@/platform/settings';
import { backofficeSessionJS, backofficeUrl, isBackofficeUrl } from './backoffice';

const base = settings.backOfficeOrigin;

test.each([
  [`${base}/mini-apps/erp`, true, 'load'],
  [base, true, 'load'],
  [`${base}?page=2`, true, 'load'],
  [`${base}.evil.example/`, true, 'leave'],
  [`${base}:8443/`, true, 'leave'],
  ['about:blank', true, 'load'],
  ['about:srcdoc', true, 'refuse'],
  ['HTTPS://elsewhere.example', true, 'leave'],
  ['MAILTO:help@elsewhere.example', true, 'leave'],
  ['intent://scan/#Intent;end', true, 'refuse'],
  ['javascript:alert(1)', true, 'refuse'],
  ['https://elsewhere.example', false, 'load'],
])('%s (top frame: %s): %s', (url, isTopFrame, decision) => {
  expect(decideWebRequest({ url, isTopFrame }, isBackofficeUrl)).toBe(decision);
});

test('paths stand below the origin', () => {
  expect([backofficeUrl(), backofficeUrl('mini-apps/erp')]).toEqual([`${base}/`, `${base}/mini-apps/erp`]);
});

test('a phone signs the back office in before its first page begins', () => {
  const { source, isOnTheWay } = handover(`${base}/erp?q=</script>`, backofficeSessionJS('a.b.c', { id: 7 }));
  const { origin } = new URL(source.baseUrl);
  const [, script] = /^<script>([^<]*)<\/script>$/.exec(source.html)!;
  const done: string[] = [];
  const location = { origin, replace: (url: string) => done.push(url) };
  runInNewContext(script!, { location, window: { location, sessionStorage: { setItem: (key: string) => done.push(key) } } });
  expect(done).toEqual(['orvane_admin_token', 'orvane_admin_info', 'orvane_admin_id', `${base}/erp?q=</script>`]);
  expect([source.baseUrl, 'about:blank', `${base}/`].map(isOnTheWay)).toEqual([true, true, false]);
});

test('the session is written on the back office alone, whatever the record holds', () => {
  const admin = { id: 7, company_name: '");steal()//</script>\u2028' };
  const run = (origin: string, script: string) => {
    const kept: Record<string, string> = {};
    const setItem = (key: string, value: string) => void (kept[key] = value);
    expect(runInNewContext(script, { window: { location: { origin }, sessionStorage: { setItem } } })).toBe(true);
    return kept;
  };
  const script = backofficeSessionJS('a.b.c', admin);
  expect(script).not.toContain('</script>');
  expect(run(new URL(base).origin, script)).toEqual({
    orvane_admin_token: 'a.b.c',
    orvane_admin_info: JSON.stringify(admin),
    orvane_admin_id: '7',
  });
  expect(run('https://elsewhere.example', script)).toEqual({});
  expect(run(new URL(base).origin, backofficeSessionJS(null, admin))).toEqual({});
});
