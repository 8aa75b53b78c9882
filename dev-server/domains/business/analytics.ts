/*
 * Answers two admin routes with figures worked out afresh on each request from the stored deals
 * and staff; nothing is cached here. For the metrics, deals are narrowed first to the chosen team
 * members and then to the period. The totals and the figures per person count deals created in the
 * period, while the monthly rows go back to the list before the period cut, so a deal created
 * earlier still counts in the month it closed. The wins of the rows can therefore add up to more
 * than the total. The hierarchy groups active staff by department and splits the groups by size.
 */
import type { BusinessMetrics, HierarchyMember, TeamHierarchy } from '../../../src/business/analytics/records';
import { idField, listField, numberField, optional } from '../../fields';
import type { Service } from '../../service';
import { dealsOf, type StoredDeal } from './shared/clients';
import { staffOf } from './shared/staff';

const PATH = '/admin/mini-apps/analytics';
const CURRENCY = 'EUR';
const DAY = 24 * 60 * 60 * 1000;
/** Back-office accounts are numbered apart from team members. */
const ACCOUNTS_FROM = 50_000;

/**
 * Takes the status first, so the result can go straight into filter.
 */
const is = (status: string) => (deal: StoredDeal) => deal.status === status;
/** Deals in other currencies are counted and not added up. */
const sum = (deals: StoredDeal[], share: (deal: StoredDeal) => number = () => 1) =>
  deals.reduce((total, deal) => total + (deal.currency === CURRENCY ? Number(deal.amount ?? 0) * share(deal) : 0), 0);

/** What a company's deals add up to, by period and by person. */
export function analytics(service: Service): void {
  const deals = dealsOf(service);
  const staff = staffOf(service);

  /** The first day of the month that was current so many months ago. */
  function monthStart(monthsAgo: number): Date {
    // Reads the service's clock, so the months follow its time rather than the machine's.
    const now = new Date(service.now());
    // Date carries a month below zero into the year before: in February, three months ago is month
    // -2, which becomes November. A monthsAgo of -1 gives the start of next month, which isIn
    // needs as an upper bound.
    return new Date(now.getFullYear(), now.getMonth() - monthsAgo, 1);
  }
  const isIn = (instant: string | null, monthsAgo: number) => {
    // A deal that is not closed yet has no instant; NaN fails both comparisons below, so it falls
    // in no month.
    const at = instant === null ? Number.NaN : Date.parse(instant);
    // The start belongs to the month and the end does not, so an instant at midnight on the first
    // counts once.
    return at >= monthStart(monthsAgo).getTime() && at < monthStart(monthsAgo - 1).getTime();
  };

  service.route('GET', `${PATH}/metrics`, 'admin', ({ userId, query }): BusinessMetrics => {
    const language = service.world.users.get(userId)?.preferred_language;
    const months = numberField(query, 'months', 1, 24);
    const team = optional((fields, name) => listField(fields, name, idField), query, 'teamMemberIds') ?? [];
    // The current month is one of those asked for: with 3 months in May, the period starts on 1
    // March.
    const start = monthStart(months - 1).getTime();
    // An empty team means everybody. Once members are named, deals without a member drop out.
    const all = deals.of(userId).filter(({ team_member_id: id }) => team.length === 0 || (id !== null && team.includes(id)));
    const recent = all.filter(({ created_at }) => Date.parse(created_at) >= start);
    // The order of the statuses must match the names on the left; the cast hides a mismatch from
    // the type checker.
    const [open, won, lost] = ['open', 'won', 'lost'].map((status) => recent.filter(is(status))) as [StoredDeal[], StoredDeal[], StoredDeal[]];
    // Open deals stay out of the win rate. Two won and one lost give 666.67, rounded to 667 and
    // shown as 66.7; with none decided the rate is null instead of a division by zero.
    const decided = won.length + lost.length;
    // Relies on a closing time in each won deal; a missing one would spoil the average.
    const days = won.map(({ created_at, closed_at }) => (Date.parse(closed_at!) - Date.parse(created_at)) / DAY);
    return {
      currency: CURRENCY,
      is_collab_view: false,
      crm: {
        currency: CURRENCY,
        totals: {
          total: recent.length,
          open_count: open.length,
          won_count: won.length,
          lost_count: lost.length,
          win_rate: decided ? Math.round((won.length / decided) * 1000) / 10 : null,
          revenue_won: sum(won),
          pipeline_weighted: sum(open, ({ probability }) => (probability ?? 0) / 100),
          avg_days_to_close: days.length ? days.reduce((total, one) => total + one, 0) / days.length : null,
        },
        monthly: Array.from({ length: months }, (_, index) => {
          // Rows run from the oldest month to the current one: for 3 months, monthsAgo goes 2, 1,
          // 0.
          const monthsAgo = months - 1 - index;
          const closed = all.filter(({ closed_at }) => isIn(closed_at, monthsAgo));
          return {
            month: monthStart(monthsAgo).toLocaleDateString(language, { month: 'long', year: 'numeric' }),
            deals_created: all.filter(({ created_at }) => isIn(created_at, monthsAgo)).length,
            won: closed.filter(is('won')).length,
            lost: closed.filter(is('lost')).length,
            revenue: sum(closed.filter(is('won'))),
          };
        }),
        by_collaborator: staff
          .of(userId)
          .map(({ id, name }) => {
            // The team filter has been applied already, so members outside it stay in the list
            // with zeros.
            const theirs = recent.filter(({ team_member_id }) => team_member_id === id);
            const [wins, losses] = ['won', 'lost'].map((status) => theirs.filter(is(status)).length) as [number, number];
            return { team_member_id: id, name, won: wins, lost: losses, deals_assigned: theirs.length };
          })
          .sort((one, other) => other.won - one.won || other.deals_assigned - one.deals_assigned),
      },
    };
  });

  // The first of a department leads the others.
  service.route('GET', `${PATH}/team-hierarchy`, 'admin', ({ userId }): TeamHierarchy => {
    // A Map keeps the order of insertion, so the first active member met in a department stays at
    // its head.
    const departments = new Map<string, HierarchyMember[]>();
    for (const { id, name, department, active } of staff.of(userId)) {
      if (!active) continue;
      const member = { admin_id: ACCOUNTS_FROM + id, team_member_id: id, display_name: name };
      // Somebody without a department is grouped under their own name instead of with others who
      // have none.
      departments.set(department ?? name, [...(departments.get(department ?? name) ?? []), member]);
    }
    // A group is created with its first member, so none is empty and taking a lead from it is
    // sound. Groups of three and one give one lead with two others, and one solo.
    const teams = [...departments.values()];
    return {
      chefs: teams.filter(({ length }) => length > 1).map(([lead, ...equipiers]) => ({ ...lead!, equipiers })),
      solos: teams.filter(({ length }) => length === 1).flat(),
    };
  });
}
