/*
 * Registers a company's agenda: listing, adding, changing and cancelling meetings, reading one out
 * of free text, summing up notes and attaching a video link. Records are kept per owner in
 * `OwnedRecords`, and the routes change them in place. Bodies pass through `fieldsOf`, which
 * checks them and gives days and times the one form on which comparing them as text relies. Two
 * sources at the end feed the meetings into the day view and the notices.
 */
import type { AgendaMeeting, MeetingFields } from '../../../../src/business/agenda/records';
import { dayFrom } from '../../../days';
import { choiceField, dayField, type Fields, invalid, numberField, optional, trimmedField } from '../../../fields';
import { OwnedRecords } from '../../../ownedRecords';
import { Refusal, type Call, type Service } from '../../../service';
import { takeTime } from '../../nutrition/records/thinking';
import { meetings as seeds } from './agenda.seed';
import { openConference } from '../conferences';
import { readMeeting } from './meetingReader';

const PATH = '/admin/mini-apps/agenda';
const THINKING_MS = 1200;
const TYPES = ['in_person', 'phone', 'video', 'other'];
const STATUSES = ['scheduled', 'confirmed', 'cancelled', 'completed', 'no_show'];

const nothing = {
  description: null,
  end_time: null,
  duration_minutes: null,
  location: null,
  meeting_type: 'in_person',
  status: 'scheduled',
  contact_name: null,
  contact_email: null,
  contact_phone: null,
  notes: null,
  meeting_url: null,
  meeting_provider: null,
  ai_summary: null,
};

function timeField(fields: Fields, name: string): string {
  const time = trimmedField(fields, name, 8);
  // Hours need two digits: "8:30" and "24:00" are refused, while "08:30" is stored as "08:30:00".
  // With a single length, the order of the text is the order of time.
  if (!/^([01]\d|2[0-3]):[0-5]\d(:[0-5]\d)?$/.test(time)) throw invalid(name, "Cette heure n'existe pas");
  return time.length === 5 ? `${time}:00` : time;
}

/**
 * The mapped type makes this object name every field of `MeetingFields`, so a field added there
 * fails to compile until it is read here.
 */
const fieldsOf = (body: Call['body']): { [Name in keyof MeetingFields]: AgendaMeeting[Name] } => ({
  title: trimmedField(body, 'title', 200),
  description: optional(trimmedField, body, 'description'),
  meeting_date: dayField(body, 'meeting_date'),
  start_time: timeField(body, 'start_time'),
  end_time: optional(timeField, body, 'end_time'),
  duration_minutes: optional(numberField, body, 'duration_minutes', 0),
  location: optional(trimmedField, body, 'location', 200),
  meeting_type: choiceField(body, 'meeting_type', TYPES),
  status: choiceField(body, 'status', STATUSES),
  contact_name: optional(trimmedField, body, 'contact_name', 200),
  contact_email: optional(trimmedField, body, 'contact_email', 200),
  contact_phone: optional(trimmedField, body, 'contact_phone', 40),
  notes: optional(trimmedField, body, 'notes'),
});

/** A company's meetings; cancelled ones stay in the list. */
export function agenda(service: Service): void {
  // The dates are worked out when this function runs, by the service's own clock, which tests can
  // move.
  const meetings = new OwnedRecords<AgendaMeeting>(service, () =>
    seeds.map(({ inDays, ...meeting }) => ({
      ...nothing,
      ...meeting,
      meeting_date: dayFrom(service.now(), inDays),
    })),
  );

  service.route('GET', `${PATH}/meetings`, 'admin', ({ userId, query }) => {
    // A missing or empty parameter sets no limit. Giving `from` also hides cancelled meetings,
    // whatever `status` asks for; without it they are listed. The order goes by the time of day
    // alone, not by date.
    const [from, to, status] = ['from', 'to', 'status'].map((name) => query.get(name));
    return {
      meetings: meetings
        .of(userId)
        .filter(
          (meeting) =>
            (!from || (meeting.meeting_date >= from && meeting.status !== 'cancelled')) &&
            (!to || meeting.meeting_date <= to) &&
            (!status || meeting.status === status),
        )
        .sort((one, other) => one.start_time.localeCompare(other.start_time)),
    };
  });
  service.route('POST', `${PATH}/meetings`, 'admin', ({ userId, body }) => ({
    meeting: meetings.add(userId, { ...nothing, ...fieldsOf(body) }),
  }));
  // `fieldsOf` runs before anything is assigned, so a refused body leaves the meeting intact. The
  // summary and the video link are not among its fields and survive the change.
  service.route('PUT', `${PATH}/meetings/:id`, 'admin', ({ userId, params, body }) => ({
    meeting: Object.assign(meetings.find(userId, params.id), fieldsOf(body)),
  }));
  service.route('DELETE', `${PATH}/meetings/:id`, 'admin', ({ userId, params }) => {
    meetings.find(userId, params.id).status = 'cancelled';
    return {};
  });

  // Only proposes fields and stores nothing; the app has to send the meeting itself.
  service.route('POST', `${PATH}/ai-parse`, 'admin', async ({ body }) => {
    const text = trimmedField(body, 'text');
    await takeTime(service, THINKING_MS);
    return { extracted: readMeeting(text, service.now()) };
  });
  service.route('POST', `${PATH}/meetings/:id/summary`, 'admin', async ({ userId, params }) => {
    const meeting = meetings.find(userId, params.id);
    if (!meeting.notes) throw new Refusal(400, 'Ce rendez-vous n’a pas de notes');
    await takeTime(service, THINKING_MS);
    // The lookbehind splits after the punctuation and so keeps it: "Un. Deux." becomes "En bref :
    // Un. — Deux."
    meeting.ai_summary = `En bref : ${meeting.notes.split(/(?<=[.!?])\s+/).join(' — ')}`;
    return { summary: meeting.ai_summary };
  });
  service.route('POST', `${PATH}/meetings/:id/zoom-link`, 'admin', (call) => {
    const meeting = meetings.find(call.userId, call.params.id);
    meeting.meeting_url = openConference(call, 'zoom', service);
    meeting.meeting_provider = 'zoom';
    return { meeting };
  });

  service.world.daySources.push((ownerId, day, team) => ({
    // Meetings are the company's, nobody's in particular.
    meetings:
      team.length > 0
        ? []
        : meetings.of(ownerId).filter(({ meeting_date, status }) => meeting_date === day && status !== 'cancelled'),
  }));
  // Counts meetings from today on that are still only scheduled and have a contact. A freshly
  // seeded agenda gives 2: today's is already confirmed, and one of tomorrow's two names nobody.
  service.world.noticeSources.push((ownerId) => {
    const today = dayFrom(service.now());
    const waiting = meetings
      .of(ownerId)
      .filter(({ meeting_date, status, contact_name }) => meeting_date >= today && status === 'scheduled' && contact_name);
    return { agenda_booking_pending: waiting.length };
  });
}
