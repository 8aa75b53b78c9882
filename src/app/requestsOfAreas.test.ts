import { attendanceApi } from '@/business/attendance/attendanceApi';
import { businessApi } from '@/business/shared/businessApi';
import { ApiError } from '@/core/api/ApiError';
import { roomsApi } from '@/core/api/roomsApi';
import { zindoApi } from '@/miniapps/assistant/zindoApi';
import { nutritionApi } from '@/nutrition/shared/nutritionApi';
import { followApi } from '@/people/follow/followApi';

const ORIGIN = 'http://service.test';

const CRM = '/admin/mini-apps/crm';

const FILE = 'data:text/plain,photo';

const realFetch = globalThis.fetch;

const sent: { url: string; init: RequestInit }[] = [];

let answer = () => new Response('{}');

beforeEach(() => {
  sent.length = 0;
  answer = () => new Response('{}');
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (input, init = {}) => {
    const url = input as string;
    if (url.startsWith('data:')) return realFetch(url);
    sent.push({ url: url.replace(ORIGIN, ''), init });
    return answer();
  });
});

afterEach(() => jest.restoreAllMocks());

const everything = { status: 'a b', type: null, search: '' };

test.each<[string, () => Promise<unknown>, string]>([
  ['deals drop null alone', () => businessApi.listCrmDeals('t', everything), `${CRM}/deals?status=a+b&search=`],
  ['deals keep a bare "?"', () => businessApi.listCrmDeals('t', { status: null }), `${CRM}/deals?`],
  ['deals without a filter', () => businessApi.listCrmDeals('t'), `${CRM}/deals`],
  [
    'tasks keep null and false',
    () => businessApi.getCrmTasks('t', { dealId: null, completed: false }),
    `${CRM}/tasks?dealId=null&completed=false`,
  ],
  ['tasks drop what is absent', () => businessApi.getCrmTasks('t', { dealId: undefined }), `${CRM}/tasks`],
  ['quotes drop null and empty', () => businessApi.listDevis('t', everything), '/admin/mini-apps/devis?status=a%20b'],
  ['quotes leave no "?"', () => businessApi.listDevis('t', { status: '' }), '/admin/mini-apps/devis'],
  [
    'the commas of a list stay',
    () => businessApi.getBusinessAnalytics('t', 3, [4, 5]),
    '/admin/mini-apps/analytics/metrics?months=3&teamMemberIds=4,5',
  ],
  [
    'an empty team is no filter',
    () => businessApi.getBusinessAnalytics('t', undefined, []),
    '/admin/mini-apps/analytics/metrics?months=6',
  ],
  [
    'a date wins over days',
    () => nutritionApi.getActivities('t', '2026-03-05', 7),
    '/nutrition/activities?date=2026-03-05',
  ],
  ['one letter is no search', () => nutritionApi.searchFoods('t', 'a'), '/nutrition/foods?limit=30&offset=0'],
  [
    'a key stays one segment',
    () => nutritionApi.boussoleOrganDetail('t', 'thé/vert?'),
    '/nutrition/boussole/organs/th%C3%A9%2Fvert%3F',
  ],
])('%s', async (_rule, call, url) => {
  await call();
  expect(sent.map((exchange) => exchange.url)).toEqual([url]);
});

test.each<[string, () => Promise<unknown>, object]>([
  [
    'an empty topic',
    () => businessApi.startInstantMeeting('t', 'zoom', ''),
    { provider: 'zoom', topic: 'Réunion instantanée' },
  ],
  ['no reason', () => businessApi.refuseDevis('t', 1), { reason: '' }],
  ['no current password', () => businessApi.setSecurityPassword('t', 'new', ''), { password: 'new' }],
  ['steps', () => nutritionApi.putSteps('t', 12, '2026-06-01'), { steps: 12, step_date: '2026-06-01' }],
  [
    'a plan that asks for nothing special',
    () => nutritionApi.generateComprehensiveDietPlan('t', 'keto', 0, null, 0, 'standard', ''),
    { diet_types: ['keto'], intensity: 0, target_weeks: 2 },
  ],
])('the body of %s', async (_case, call, body) => {
  await call();
  expect(JSON.parse(sent[0]!.init.body as string)).toEqual(body);
});

test.each<[string, () => Promise<unknown>, object]>([
  ['a relation without its room', () => followApi.profile('t', 2), { isFollowing: true, isPending: false }],
  ['a clocking page without its member', () => attendanceApi.getStatus('t'), { current: null, week: [] }],
  ['a room without its id', () => roomsApi.get('t', 1), { room: { is_public: true } }],
  ['an error that is no text', () => zindoApi.send('t', 2, 'Salut'), { error: { code: 7 } }],
  ['no quote', () => businessApi.getDevis('t', 1), {}],
  ['no envelope', () => businessApi.getSignEnvelope('t', 1), { envelope: null, recipients: [] }],
  ['no deal', () => businessApi.getCrmDeal('t', 1), {}],
  ['no sequence', () => businessApi.getSequence('t', 1), { sequence: null }],
  ['no article', () => businessApi.getArticle('t', 1), {}],
  ['no tax document', () => businessApi.getErpDocument('t', 1), { document: null }],
  ['no ticket', () => businessApi.getHelpdeskTicket('t', 1), { ticket: null, activity: [] }],
  ['no invoice', () => businessApi.getInvoice('t', 1), {}],
  ['activities without ids', () => nutritionApi.dashboard('t'), { today_activities: [{ activity_type: 'marche' }] }],
])('%s is an answer', async (_case, call, body) => {
  answer = () => new Response(JSON.stringify(body));
  expect(await call()).toMatchObject(body);
});

test('an upload carries the token alone and names its parts', async () => {
  await businessApi.uploadReceiptPhoto('t', { uri: FILE, name: 'r.jpg', mimeType: 'image/jpeg' }, '  ');
  await businessApi.uploadReceiptPhoto('t', { uri: FILE, name: 'r.jpg', mimeType: 'image/jpeg' }, ' taxi ');
  const forms = sent.map(({ init }) => init.body as FormData);
  expect(forms.map((form) => [...form.keys()])).toEqual([['photo'], ['photo', 'designation']]);
  expect(forms[1]!.get('designation')).toBe('taxi');
  expect(sent[0]!.init.headers).toEqual({ Authorization: 'Bearer t' });
});

const form = new FormData();

test('a refused upload says why, an accepted one has been answered by the service', async () => {
  const call = () => nutritionApi.createMeal('t', form);
  answer = () => new Response('{"error":"Trop lourd"}', { status: 413 });
  await expect(call()).rejects.toMatchObject({ message: 'Trop lourd', status: 413 });
  answer = () => new Response('<html>');
  await expect(call()).rejects.toThrow(ApiError);
  answer = () => new Response(new ReadableStream({ start: (stream) => stream.error(new TypeError('terminated')) }));
  await expect(call()).rejects.toThrow(ApiError);
});
