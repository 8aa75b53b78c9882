import type { HierarchyMember, TeamHierarchy } from './records';
import type { Translate } from '@/i18n';

/** Whose figures are shown; null stands for everybody's. */
export interface TeamFilter {
  ids: number[];
  label: string;
}

interface TeamChip {
  key: string;
  label: string;
  /** What a press asks for; undefined leaves the filter as it is. */
  filter?: TeamFilter | null;
  /** The lead whose members are in view after a press; undefined leaves them as they are. */
  expands?: number | null;
  isActive: boolean;
}

export const isWholeCompany = (hierarchy: TeamHierarchy): boolean => !Object.hasOwn(hierarchy, 'self');

function holdsIds(filter: TeamFilter | null, ids: readonly number[]): boolean {
  if (!filter || ids.length === 0 || filter.ids.length !== ids.length) return false;
  const wanted = [...ids].sort((one, other) => one - other);
  return [...filter.ids].sort((one, other) => one - other).every((id, index) => id === wanted[index]);
}

/** The people to choose from; none where there is nobody to choose. */
export function teamChips(
  hierarchy: TeamHierarchy,
  filter: TeamFilter | null,
  expanded: number | null,
  t: Translate,
): TeamChip[] {
  const one = (key: string, member: Pick<HierarchyMember, 'team_member_id'>, label: string, name = label): TeamChip[] =>
    member.team_member_id === null
      ? []
      : [
          {
            key,
            label,
            filter: { ids: [member.team_member_id], label: name },
            isActive: holdsIds(filter, [member.team_member_id]),
          },
        ];

  const { chefs = [], solos = [], equipiers = [], self } = hierarchy;
  if (!isWholeCompany(hierarchy)) {
    if (equipiers.length === 0) return [];
    return [
      { key: 'everybody', label: `👔 ${t('analytics.myTeam')}`, filter: null, isActive: filter === null },
      ...(self ? one('self', self, t('analytics.me')) : []),
      ...equipiers.flatMap((member) => one(`member ${member.admin_id}`, member, member.display_name)),
    ];
  }

  if (chefs.length + solos.length === 0) return [];
  return [
    {
      key: 'everybody',
      label: `🏢 ${t('analytics.wholeTeam')}`,
      filter: null,
      expands: null,
      isActive: filter === null,
    },
    ...chefs.flatMap((lead) => {
      const { admin_id, display_name: name, equipiers: team = [] } = lead;
      const ids = [lead, ...team].flatMap(({ team_member_id }) => team_member_id ?? []);
      const isExpanded = expanded === admin_id;
      const chip: TeamChip = {
        key: `lead ${admin_id}`,
        label: `👔 ${name}`,
        // Nobody in this team has figures of their own: no ids would stand for the whole company.
        filter: isExpanded || ids.length === 0 ? undefined : { ids, label: name },
        expands: isExpanded ? null : admin_id,
        isActive: holdsIds(filter, ids),
      };
      const members = isExpanded ? team : [];
      return [
        chip,
        ...members.flatMap((member) =>
          one(`member ${member.admin_id}`, member, `  ↳ ${member.display_name}`, member.display_name),
        ),
      ];
    }),
    ...solos.flatMap((member) => one(`solo ${member.admin_id}`, member, member.display_name)),
  ];
}
