export interface TeamMember {
  id: number;
  name: string;
  department?: string | null;
  active: boolean;
  /** Missing until somebody has redeemed a code for this member. */
  user_id?: number | null;
}

export interface TeamGroup {
  id: number;
  name: string;
  /** The department whose members the group follows; missing for the whole active team. */
  sync_department?: string | null;
  member_count: number;
}
