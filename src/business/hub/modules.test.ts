import { moduleBadge, moduleTarget } from './modules';

const landing = (moduleKey: string) => ({ name: 'BusinessModuleLanding', params: { moduleKey } });

test.each([
  ['attendance', false, [], { name: 'Attendance' }],
  ['tasks', false, [], { name: 'Tasks' }],
  ['crm', false, ['crm'], landing('crm')],
  ['invoices', true, ['crm'], landing('invoices')],
  ['crm', true, ['crm'], { name: 'CrmList' }],
] as const)('%s for a pro account (%s) with %j leads to %j', (key, isPro, enabled, target) => {
  expect(moduleTarget(key, isPro, enabled)).toEqual(target);
});

test('a tile adds up the notifications of its own types', () => {
  expect(moduleBadge('crm', { crm_lead: 2, crm_client_replied: 3, helpdesk_ticket: 7 })).toBe(5);
  expect(moduleBadge('trading', { crm_lead: 2 })).toBe(0);
});
