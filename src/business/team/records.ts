import { count, flag, id, maybe, type Of, otherId, record, text } from '@/core/api/shapes';

export type TeamMember = Of<typeof TeamMember>;
export const TeamMember = record({
  id,
  name: text,
  department: maybe(text),
  active: flag,
  /** Missing until somebody has redeemed a code for this member. */
  user_id: maybe(otherId),
});

export type TeamGroup = Of<typeof TeamGroup>;
export const TeamGroup = record({
  id,
  name: text,
  /** The department whose members the group follows; missing for the whole active team. */
  sync_department: maybe(text),
  member_count: count,
});
