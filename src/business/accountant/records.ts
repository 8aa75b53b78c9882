import { id, maybe, type Of, optional, otherId, record, text } from '@/core/api/shapes';

export type AccountantRelation = Of<typeof AccountantRelation>;
export const AccountantRelation = record({
  /** Missing until the two have written to each other. */
  dm_room_id: maybe(otherId),
  accountant_user_id: otherId,
  accountant_name: optional(text),
});

export type AccountantInvitation = Of<typeof AccountantInvitation>;
export const AccountantInvitation = record({
  id,
  accountant_name: text,
});
