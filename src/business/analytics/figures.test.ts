import type { BusinessMetrics, HierarchyMember, TeamHierarchy } from './records';
import i18n from '@/i18n';
import { monthFigures, periodFigures, ranking } from './figures';
import { type TeamFilter, teamChips } from './teamFilter';

const person = (admin_id: number, team_member_id: number | null): HierarchyMember => ({
  admin_id,
  team_member_id,
  display_name: `P${admin_id}`,
});
const company: TeamHierarchy = {
  chefs: [{ ...person(10, 3), equipiers: [person(11, 1), person(12, null), person(13, 2)] }, person(20, null)],
  solos: [person(30, 9), person(31, null)],
};
const chipsOf = (hierarchy: TeamHierarchy, filter: TeamFilter | null, expanded: number | null = null) =>
  teamChips(hierarchy, filter, expanded, i18n.t);
const keys = (hierarchy: TeamHierarchy, filter: TeamFilter | null, expanded?: number) =>
  chipsOf(hierarchy, filter, expanded).map(({ key, isActive }) => (isActive ? `[${key}]` : key));

test('a lead stands for the whole team and opens it; who has no figures of their own is no filter', () => {
  expect(keys(company, null)).toEqual(['[everybody]', 'lead 10', 'lead 20', 'solo 30']);
  expect(keys(company, { ids: [1, 2, 3], label: '' }, 10)).toEqual([
    'everybody',
    '[lead 10]',
    'member 11',
    'member 13',
    'lead 20',
    'solo 30',
  ]);
  const [, closed, empty] = chipsOf(company, null);
  expect(closed).toMatchObject({ filter: { ids: [3, 1, 2], label: 'P10' }, expands: 10 });
  expect(empty).toMatchObject({ filter: undefined, expands: 20 });
  expect(chipsOf(company, null, 10)[1]).toMatchObject({ filter: undefined, expands: null });
});

test('a lead who signs in sees the own team, also without a number of their own', () => {
  const own = { self: { team_member_id: 3 }, equipiers: [person(11, 1)] };
  expect(keys(own, { ids: [3], label: '' })).toEqual(['everybody', '[self]', 'member 11']);
  expect(keys({ ...own, self: null }, null)).toEqual(['[everybody]', 'member 11']);
  expect(keys({ self: null }, null)).toEqual([]);
  expect(keys({}, null)).toEqual([]);
});

const totals = { total: 12, open_count: 5, won_count: 5, lost_count: 2, revenue_won: '12500', pipeline_weighted: 900 };
const metrics = (win_rate: number | null, avg_days_to_close: number | null): BusinessMetrics => ({
  crm: { currency: 'GBP', totals: { ...totals, win_rate, avg_days_to_close } },
});

test.each([
  [50, 12.5, ['50 %', '#10b981'], '13 j'],
  [49.5, 0, ['49.5 %', '#f59e0b'], '—'],
  [null, null, ['—', undefined], '—'],
])('a win rate of %s and %s days', async (rate, days, shownRate, shownDays) => {
  await i18n.changeLanguage('fr');
  const figures = periodFigures(metrics(rate, days), i18n.t);
  expect([figures[4]!.value, figures[4]!.color]).toEqual(shownRate);
  expect(figures.slice(5).map(({ value }) => value)).toEqual(['12.5k GBP', '900 GBP', shownDays]);
});

test('amounts without a currency are in euros', () => {
  expect(periodFigures({ crm: { ...metrics(null, null).crm, currency: null } }, i18n.t)[6]!.value).toBe('900 EUR');
});

test('the ranking keeps the order of the service, and counts only what is decided', () => {
  const people = [
    [3, 1],
    [0, 0],
    [1, 2],
    [0, 0],
    [0, 0],
    [9, 0],
  ].map(([won, lost], index) => ({ team_member_id: index, name: '', won: won!, lost: lost!, deals_assigned: index }));
  const ranked = ranking({ crm: { by_collaborator: people } });
  expect(ranked.map(({ place, rate }) => [place, rate])).toEqual([
    ['🥇', 75],
    ['🥈', null],
    ['🥉', 33],
    ['4.', null],
    ['5.', null],
  ]);
  expect(ranking({ crm: { by_collaborator: people.slice(0, 1) } })).toEqual([]);
  expect(monthFigures({ crm: { monthly: [] } })).toBeNull();
});
