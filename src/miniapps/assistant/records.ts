import { InvoiceDocument } from '@/core/api/records/invoices';
import { UserSearchResult } from '@/core/api/records/people';
import { flag, given, id, list, maybe, type Of, optional, record, text, word } from '@/core/api/shapes';

export type ZindoRoomHit = Of<typeof ZindoRoomHit>;
export const ZindoRoomHit = record({
  id,
  flight_number: text,
  flight_date: text,
  end_date: maybe(text),
  context_type: text,
  creator_name: maybe(text),
});

/** What the assistant made of a command; which fields are there depends on the action. */
export type ZindoCommandResult = Of<typeof ZindoCommandResult>;
export const ZindoCommandResult = record({
  action: word<'send_message' | 'search_rooms' | 'search_invoices' | 'unknown'>(),
  transcript: optional(text),
  candidates: optional(list(UserSearchResult)),
  messageText: optional(text),
  rooms: optional(list(ZindoRoomHit)),
  invoices: optional(list(InvoiceDocument)),
  /** Present when the account may not search invoices. */
  error: optional(given<unknown>()),
  /** Goes back to the service unchanged when the user confirms. */
  pendingIntent: optional(given<object>()),
  needsConfirmation: optional(flag),
  previewText: optional(text),
  alternatives: optional(list(record({ description: text }))),
});

/** An error, a message delivered into a conversation, or a conversation that had to be asked for first. */
export type ZindoSendAnswer = Of<typeof ZindoSendAnswer>;
export const ZindoSendAnswer = record({
  error: optional(given<unknown>()),
  delivered: optional(flag),
  dmRoomId: optional(id),
});
