/**
 * Types a calendar meeting in three forms: as it is read, as the phone writes it, and as it was
 * understood from a message. The read form can hold null in many fields, the written form has
 * plain strings in their place, and the extracted form may lack any field, so it can fill in only
 * part of a meeting.
 */
export interface AgendaMeeting {
  id: number;
  title: string;
  description: string | null;
  meeting_date: string;
  /** "HH:MM", possibly followed by seconds. */
  start_time: string;
  end_time: string | null;
  duration_minutes: number | null;
  location: string | null;
  meeting_type: string;
  status: string;
  contact_name: string | null;
  contact_email: string | null;
  contact_phone: string | null;
  notes: string | null;
  meeting_url: string | null;
  meeting_provider: string | null;
  ai_summary: string | null;
}

/** What the phone writes of a meeting. */
export interface MeetingFields {
  title: string;
  description: string;
  meeting_date: string;
  start_time: string;
  end_time: string;
  /**
   * The one written field that may be null, so an unset duration need not be sent as 0.
   */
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
export type ExtractedMeeting = Partial<
  Record<
    | 'title'
    | 'meeting_date'
    | 'start_time'
    | 'end_time'
    | 'location'
    | 'meeting_type'
    | 'contact_name'
    | 'description',
    string | null
  > & { duration_minutes: number | null }
>;
