/*
 * Types the figures and lists a company looks at: who belongs to the team, how its deals went, and
 * what falls on one day. `HierarchyMember` is the common base, so `chefs`, `solos` and `equipiers`
 * can be drawn alike. The groups are optional, so a reader has to allow for a missing list as well
 * as an empty one.
 */
import type { Amount } from '../amount';

export interface HierarchyMember {
  admin_id: number;
  team_member_id: number | null;
  display_name: string;
}

/**
 * A lead nests the members below it, so a walk over `chefs` has to descend into `equipiers` to
 * reach everyone.
 */
interface TeamLead extends HierarchyMember {
  equipiers?: HierarchyMember[];
}

/** The whole company, or, when `self` is there, the team of the signed-in lead. */
export interface TeamHierarchy {
  chefs?: TeamLead[];
  solos?: HierarchyMember[];
  self?: { team_member_id: number | null } | null;
  equipiers?: HierarchyMember[];
}

interface MonthMetrics {
  month: string;
  deals_created: number;
  won: number;
  lost: number;
  revenue: Amount;
}

/**
 * `team_member_id` can be missing or null, so it cannot serve alone as a unique key for the rows.
 */
export interface CollaboratorMetrics {
  team_member_id?: number | null;
  name: string;
  won?: number;
  lost?: number;
  deals_assigned: number;
}

export interface BusinessMetrics {
  currency?: string | null;
  /** The figures hold only the signed-in member's own deals. */
  is_collab_view?: boolean;
  crm?: {
    currency?: string | null;
    /**
     * `total` is the only figure sure to be a number; the others can be null, which is different
     * from a count of 0.
     */
    totals?: {
      total: number;
      open_count: number | null;
      won_count: number | null;
      lost_count: number | null;
      win_rate: Amount | null;
      revenue_won: Amount | null;
      pipeline_weighted: Amount | null;
      avg_days_to_close: Amount | null;
    };
    monthly?: MonthMetrics[];
    by_collaborator?: CollaboratorMetrics[];
  };
}

/** What one day holds for the company. */
export interface DayItems {
  currency?: string | null;
  meetings?: {
    id: number;
    title: string;
    start_time: string;
    end_time?: string | null;
    contact_name?: string | null;
    location?: string | null;
  }[];
  tasks?: {
    id: number;
    type: string;
    title: string;
    due_at?: string | null;
    deal_title?: string | null;
    assignee?: string | null;
  }[];
  deals_closing?: {
    id: number;
    title: string;
    stage_name?: string | null;
    assignee?: string | null;
    amount?: Amount | null;
    /**
     * A closing deal may name a currency of its own, besides the one given for the whole day.
     */
    currency?: string | null;
  }[];
  tickets?: { id: number; subject: string; contact_name?: string | null; priority: string }[];
  envelopes?: { id: number; title: string; pending_count: Amount }[];
}
