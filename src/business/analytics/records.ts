import {
  amount,
  flag,
  id,
  list,
  maybe,
  number,
  type Of,
  optional,
  orNull,
  otherId,
  record,
  text,
} from '@/core/api/shapes';

export type HierarchyMember = Of<typeof HierarchyMember>;
export const HierarchyMember = record({
  admin_id: otherId,
  team_member_id: orNull(id),
  display_name: text,
});

type TeamLead = Of<typeof TeamLead>;
const TeamLead = record({
  ...HierarchyMember.fields,
  equipiers: optional(list(HierarchyMember)),
});

/** The whole company, or, when `self` is there, the team of the signed-in lead. */
export type TeamHierarchy = Of<typeof TeamHierarchy>;
export const TeamHierarchy = record({
  chefs: optional(list(TeamLead)),
  solos: optional(list(HierarchyMember)),
  self: maybe(record({ team_member_id: orNull(id) })),
  equipiers: optional(list(HierarchyMember)),
});

type MonthMetrics = Of<typeof MonthMetrics>;
const MonthMetrics = record({
  month: text,
  deals_created: number,
  won: number,
  lost: number,
  revenue: amount,
});

export type CollaboratorMetrics = Of<typeof CollaboratorMetrics>;
export const CollaboratorMetrics = record({
  team_member_id: maybe(otherId),
  name: text,
  won: optional(number),
  lost: optional(number),
  deals_assigned: number,
});

export type BusinessMetrics = Of<typeof BusinessMetrics>;
export const BusinessMetrics = record({
  currency: maybe(text),
  /** The figures hold only the signed-in member's own deals. */
  is_collab_view: optional(flag),
  crm: optional(
    record({
      currency: maybe(text),
      totals: optional(
        record({
          total: number,
          open_count: orNull(number),
          won_count: orNull(number),
          lost_count: orNull(number),
          win_rate: orNull(amount),
          revenue_won: orNull(amount),
          pipeline_weighted: orNull(amount),
          avg_days_to_close: orNull(amount),
        }),
      ),
      monthly: optional(list(MonthMetrics)),
      by_collaborator: optional(list(CollaboratorMetrics)),
    }),
  ),
});

/** What one day holds for the company. */
export type DayItems = Of<typeof DayItems>;
export const DayItems = record({
  currency: maybe(text),
  meetings: optional(
    list(
      record({
        id,
        title: text,
        start_time: text,
        end_time: maybe(text),
        contact_name: maybe(text),
        location: maybe(text),
      }),
    ),
  ),
  tasks: optional(
    list(record({ id, type: text, title: text, due_at: maybe(text), deal_title: maybe(text), assignee: maybe(text) })),
  ),
  deals_closing: optional(
    list(
      record({
        id,
        title: text,
        stage_name: maybe(text),
        assignee: maybe(text),
        amount: maybe(amount),
        currency: maybe(text),
      }),
    ),
  ),
  tickets: optional(list(record({ id, subject: text, contact_name: maybe(text), priority: text }))),
  envelopes: optional(list(record({ id, title: text, pending_count: amount }))),
});
