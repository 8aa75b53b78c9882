import type { InvoiceDocument } from './business/invoices';
import type { UserSearchResult } from './people';

/** One turn of a conversation between two people beside one phone. */
export interface TranslatedTurn {
  speaker: 'me' | 'them';
  originalText: string;
  translatedText: string;
  targetLanguage: string;
}

export interface LiveConversationSummary {
  id: number;
  my_language: string;
  their_language: string;
  created_at: string;
  preview?: string | null;
  entry_count: number;
}

export interface LiveConversation {
  created_at: string;
  entries: TranslatedTurn[];
}

export interface ZindoRoomHit {
  id: number;
  flight_number: string;
  flight_date: string;
  end_date?: string | null;
  context_type: string;
  creator_name?: string | null;
}

/** What the assistant made of a command; which fields are there depends on the action. */
export interface ZindoCommandResult {
  action: 'send_message' | 'search_rooms' | 'search_invoices' | 'unknown';
  transcript?: string;
  candidates?: UserSearchResult[];
  messageText?: string;
  rooms?: ZindoRoomHit[];
  invoices?: InvoiceDocument[];
  /** Present when the account may not search invoices. */
  error?: unknown;
  /** Goes back to the service unchanged when the user confirms. */
  pendingIntent?: object;
  needsConfirmation?: boolean;
  previewText?: string;
  alternatives?: { description: string }[];
}

/** An error, a message delivered into a conversation, or a conversation that had to be asked for first. */
export interface ZindoSendAnswer {
  error?: string;
  delivered?: boolean;
  dmRoomId?: number;
}

export interface ShabbatSettings {
  shabbat_lat?: number | null;
  shabbat_lng?: number | null;
  shabbat_location_label: string | null;
  shabbat_reminder_enabled: boolean;
  shabbat_reminder_days_before: number;
}

export interface ShabbatUpcoming {
  candleLighting: string;
  havdalah?: string | null;
  parasha?: string | null;
  parashaHebrew?: string | null;
  /** The time zone of the saved place. */
  tzid: string;
}

export type ShabbatChange =
  | { reminderEnabled: boolean }
  | { reminderDaysBefore: number }
  | { lat: number; lng: number; locationLabel: string | null; source: 'auto' | 'manual' };
