import { id, number, type Of, optional, orNull, record, text } from '@/core/api/shapes';

export type CrmContact = Of<typeof CrmContact>;
export const CrmContact = record({
  id,
  display_name: orNull(text),
  first_name: orNull(text),
  last_name: orNull(text),
  company: orNull(text),
  email: orNull(text),
  phone: orNull(text),
  preferred_language: orNull(text),
  open_deals_count: optional(number),
});
