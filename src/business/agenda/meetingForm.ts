import type { AgendaMeeting, ExtractedMeeting, MeetingFields } from './records';
import { MEETING_TYPES } from './meetings';

/** A meeting as it is being typed: all texts, the length in minutes too. */
export type MeetingForm = Record<keyof MeetingFields, string>;

export const EMPTY_MEETING_FORM: MeetingForm = {
  title: '',
  description: '',
  meeting_date: '',
  start_time: '',
  end_time: '',
  duration_minutes: '',
  location: '',
  meeting_type: 'in_person',
  status: 'scheduled',
  contact_name: '',
  contact_email: '',
  contact_phone: '',
  notes: '',
};

export function formOf(meeting: AgendaMeeting | null | undefined): MeetingForm {
  if (!meeting) return EMPTY_MEETING_FORM;
  return {
    title: meeting.title || '',
    description: meeting.description || '',
    meeting_date: meeting.meeting_date || '',
    start_time: (meeting.start_time || '').slice(0, 5),
    end_time: (meeting.end_time || '').slice(0, 5),
    duration_minutes: String(meeting.duration_minutes ?? ''),
    location: meeting.location || '',
    meeting_type: meeting.meeting_type || EMPTY_MEETING_FORM.meeting_type,
    status: meeting.status || EMPTY_MEETING_FORM.status,
    contact_name: meeting.contact_name || '',
    contact_email: meeting.contact_email || '',
    contact_phone: meeting.contact_phone || '',
    notes: meeting.notes || '',
  };
}

export const hasRequired = (form: MeetingForm): boolean =>
  Boolean(form.title.trim() && form.meeting_date && form.start_time);

const DAY = /^\d{4}-(0[1-9]|1[0-2])-(0[1-9]|[12]\d|3[01])$/;
const TIME = /^([01]\d|2[0-3]):[0-5]\d$/;

/** Whether the date and the times are written as the service reads them. */
export function isFormValid({ meeting_date, start_time, end_time }: MeetingForm): boolean {
  return (
    DAY.test(meeting_date.trim()) && TIME.test(start_time.trim()) && (!end_time.trim() || TIME.test(end_time.trim()))
  );
}

export const buildPayload = (form: MeetingForm): MeetingFields => ({
  ...form,
  meeting_date: form.meeting_date.trim(),
  start_time: form.start_time.trim(),
  end_time: form.end_time.trim(),
  duration_minutes: form.duration_minutes === '' ? null : Number(form.duration_minutes),
  contact_email: form.contact_email.trim(),
});

const TAKEN_OVER = [
  'title',
  'meeting_date',
  'start_time',
  'end_time',
  'location',
  'contact_name',
  'description',
] as const;

/** What was understood of a message, for the fields that it fills. */
export function formOfExtracted(extracted: ExtractedMeeting): Partial<MeetingForm> {
  const { duration_minutes: minutes, meeting_type: type } = extracted;
  return {
    ...Object.fromEntries(TAKEN_OVER.filter((name) => extracted[name]).map((name) => [name, extracted[name]])),
    ...(typeof minutes === 'number' && { duration_minutes: String(minutes) }),
    ...(type && Object.hasOwn(MEETING_TYPES, type) && { meeting_type: type }),
  };
}
