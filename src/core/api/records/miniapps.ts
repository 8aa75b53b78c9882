import { count, flag, given, id, list, maybe, number, optional, orNull, record, text, word, type Of } from '../shapes';
import { InvoiceDocument } from './business/invoices';
import { UserSearchResult } from './people';

/** One turn of a conversation between two people beside one phone. */
export type TranslatedTurn = Of<typeof TranslatedTurn>;
export const TranslatedTurn = record({
  speaker: word<'me' | 'them'>(),
  originalText: text,
  translatedText: text,
  targetLanguage: text,
});

export type LiveConversationSummary = Of<typeof LiveConversationSummary>;
export const LiveConversationSummary = record({
  id,
  my_language: text,
  their_language: text,
  created_at: text,
  preview: maybe(text),
  entry_count: count,
});

export type LiveConversation = Of<typeof LiveConversation>;
export const LiveConversation = record({
  created_at: text,
  entries: list(TranslatedTurn),
});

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
  error: optional(text),
  delivered: optional(flag),
  dmRoomId: optional(id),
});

export type ShabbatSettings = Of<typeof ShabbatSettings>;
export const ShabbatSettings = record({
  shabbat_lat: maybe(number),
  shabbat_lng: maybe(number),
  shabbat_location_label: orNull(text),
  shabbat_reminder_enabled: flag,
  shabbat_reminder_days_before: number,
});

export type ShabbatUpcoming = Of<typeof ShabbatUpcoming>;
export const ShabbatUpcoming = record({
  candleLighting: text,
  havdalah: maybe(text),
  parasha: maybe(text),
  parashaHebrew: maybe(text),
  /** The time zone of the saved place. */
  tzid: text,
});

export type ShabbatChange =
  | { reminderEnabled: boolean }
  | { reminderDaysBefore: number }
  | { lat: number; lng: number; locationLabel: string | null; source: 'auto' | 'manual' };
