import { id, maybe, number, type Of, orNull, record, text } from '@/core/api/shapes';

export type AgendaMeeting = Of<typeof AgendaMeeting>;
export const AgendaMeeting = record({
  id,
  title: text,
  description: orNull(text),
  meeting_date: text,
  /** "HH:MM", possibly followed by seconds. */
  start_time: text,
  end_time: orNull(text),
  duration_minutes: orNull(number),
  location: orNull(text),
  meeting_type: text,
  status: text,
  contact_name: orNull(text),
  contact_email: orNull(text),
  contact_phone: orNull(text),
  notes: orNull(text),
  meeting_url: orNull(text),
  meeting_provider: orNull(text),
  ai_summary: orNull(text),
});

/** What the phone writes of a meeting. */
export interface MeetingFields {
  title: string;
  description: string;
  meeting_date: string;
  start_time: string;
  end_time: string;
  duration_minutes: number | null;
  location: string;
  meeting_type: string;
  status: string;
  contact_name: string;
  contact_email: string;
  contact_phone: string;
  notes: string;
}

/** A meeting as it was understood from a pasted message. */
export type ExtractedMeeting = Of<typeof ExtractedMeeting>;
export const ExtractedMeeting = record({
  title: maybe(text),
  meeting_date: maybe(text),
  start_time: maybe(text),
  end_time: maybe(text),
  location: maybe(text),
  meeting_type: maybe(text),
  contact_name: maybe(text),
  description: maybe(text),
  duration_minutes: maybe(number),
});
