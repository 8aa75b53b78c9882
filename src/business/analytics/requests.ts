import { percentEncoded } from '@/core/api/query';
import { request } from '@/core/api/request';
import { BusinessMetrics, DayItems, TeamHierarchy } from './records';

const ANALYTICS = '/admin/mini-apps/analytics';

/** An empty selection stands for the whole company. */
const selected = (teamMemberIds?: readonly number[] | null) => (teamMemberIds?.length ? teamMemberIds : undefined);

export const analytics = {
  getBusinessAnalytics: (token: string, months = 6, teamMemberIds?: readonly number[] | null) =>
    request(
      `${ANALYTICS}/metrics?${percentEncoded({ months, teamMemberIds: selected(teamMemberIds) })}`,
      {},
      token,
      BusinessMetrics,
    ),
  getDayItems: (token: string, date: string, teamMemberIds?: readonly number[] | null) =>
    request(
      `${ANALYTICS}/day-items?${percentEncoded({ date, teamMemberIds: selected(teamMemberIds) })}`,
      {},
      token,
      DayItems,
    ),
  getTeamHierarchy: (token: string) => request(`${ANALYTICS}/team-hierarchy`, {}, token, TeamHierarchy),
};
