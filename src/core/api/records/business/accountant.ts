export interface AccountantRelation {
  /** Missing until the two have written to each other. */
  dm_room_id?: number | null;
  accountant_user_id: number;
  accountant_name?: string;
}

export interface AccountantInvitation {
  id: number;
  accountant_name: string;
}
