/*
 * Serves clocking, leave and absences to team members, and leave decisions to the company. The
 * routes for members first turn the signed-in user into a team member and keep everything under
 * that member's id. The company's routes start from its account, go through its staff and reach
 * the same leave store, so a decision lands on the request the member made. Clocking has no
 * separate state: a record without clock_out is what makes somebody present.
 */
import type { AttendanceRecord, LeaveRequest } from '../../../src/business/attendance/records';
import { dayFrom } from '../../days';
import { choiceField, dayField, optional, trimmedField } from '../../fields';
import { OwnedRecords } from '../../ownedRecords';
import { Refusal, type Service } from '../../service';
import { staffOf } from './shared/staff';

const HOUR = 60 * 60 * 1000;
const DAY = 24 * HOUR;
const LEAVE_TYPES = ['vacation', 'sick', 'unpaid', 'other'];

/** Working hours, leave and absences. Everything belongs to a member of a company's team. */
export function attendance(service: Service): void {
  const staff = staffOf(service);
  const at = (time: number) => new Date(time).toISOString();
  // Records and leaves are owned by the member's id, not the user's; passing a user id to those
  // stores would look under the wrong owner.
  const memberId = (userId: number) => staff.memberOf(userId).member.id;

  const records = new OwnedRecords<AttendanceRecord>(service, () =>
    [1, 2].map((daysAgo) => {
      // Yesterday starts at 8:31 and the day before at 8:32, local time. setHours returns the
      // timestamp, to which 8.25 hours are added: 8:31 leads to 16:46, or 7.5 hours of work after
      // the break.
      const begin = new Date(service.now() - daysAgo * DAY).setHours(8, 30 + daysAgo, 0, 0);
      return { clock_in: at(begin), clock_out: at(begin + 8.25 * HOUR), break_minutes: 45 };
    }),
  );
  // The seeded leave lies ahead of the service's clock, so it stays in the future whenever the
  // service starts.
  const leaves = new OwnedRecords<LeaveRequest>(service, () => [
    {
      leave_type: 'vacation',
      status: 'approved',
      from_date: dayFrom(service.now(), 20),
      to_date: dayFrom(service.now(), 24),
      note: 'Semaine en famille',
      review_note: 'Bon repos !',
    },
  ]);
  // Notes on absences, keyed by member and day together, since several members can miss the same
  // day.
  const reasons = new Map<string, string>();

  // Clocking in is refused while a record is open, so a member has one open record at most and the
  // first match is enough.
  const openRecord = (member: number) => records.of(member).find(({ clock_out }) => !clock_out);
  // Covers the last seven times 24 hours, not a calendar week. The instants come from toISOString,
  // so comparing them as text orders them by time, here newest first.
  const week = (member: number) =>
    records
      .of(member)
      .filter(({ clock_in }) => Date.parse(clock_in) > service.now() - 7 * DAY)
      .sort((one, other) => other.clock_in.localeCompare(one.clock_in));

  service.route('GET', '/attendance/me', 'user', ({ userId }) => {
    const { id, name, department } = staff.memberOf(userId).member;
    return { member: { name, department }, current: openRecord(id) ?? null, week: week(id) };
  });
  service.route('POST', '/attendance/clock-in', 'user', ({ userId }) => {
    const member = memberId(userId);
    if (openRecord(member)) throw new Refusal(409, 'Tu as déjà pointé ton arrivée');
    // The null clock_out marks the record as open until clock-out fills it in.
    return { record: records.add(member, { clock_in: at(service.now()), clock_out: null, break_minutes: 0 }) };
  });
  service.route('POST', '/attendance/clock-out', 'user', ({ userId }) => {
    const record = openRecord(memberId(userId));
    if (!record) throw new Refusal(409, "Tu n'as pas pointé ton arrivée");
    // Filling in clock_out closes the record, after which openRecord passes over it and the member
    // can clock in again.
    record.clock_out = at(service.now());
    return { record };
  });

  service.route('GET', '/attendance/leave-requests', 'user', ({ userId }) => ({
    leaves: leaves.of(memberId(userId)).toReversed(),
  }));
  service.route('POST', '/attendance/leave-request', 'user', ({ userId, body }) => {
    const [from_date, to_date] = [dayField(body, 'from_date'), dayField(body, 'to_date')];
    // Compares the days as text, which relies on the year coming first. The same day at both ends
    // passes, as a leave of one day.
    if (from_date > to_date) throw new Refusal(400, 'La fin vient avant le début');
    return {
      leave: leaves.add(memberId(userId), {
        leave_type: choiceField(body, 'leave_type', LEAVE_TYPES),
        status: 'pending',
        from_date,
        to_date,
        note: optional(trimmedField, body, 'note'),
      }),
    };
  });

  /** Working days of the last two weeks without a record; the seeded life missed two of them. */
  service.route('GET', '/attendance/absent-days', 'user', ({ userId, query }) => {
    const member = memberId(userId);
    const [from, to] = [dayField(query, 'from'), dayField(query, 'to')];
    // Counted back from the service's clock, so the two days move along with it; the range asked
    // for includes both its ends.
    const missed = [4, 11].map((daysAgo) => dayFrom(service.now(), -daysAgo));
    return {
      absentDays: missed
        .filter((date) => date >= from && date <= to)
        .map((date) => ({ date, note: reasons.get(`${member}:${date}`) ?? null })),
    };
  });
  service.route('PUT', '/attendance/absence-note', 'user', ({ userId, body }) => {
    // A note that is not text is stored as an empty one. It then reads back as empty text, whereas
    // a day nobody wrote about gives null.
    reasons.set(`${memberId(userId)}:${dayField(body, 'absenceDate')}`, typeof body.note === 'string' ? body.note : '');
    return {};
  });

  // The company's side, which the back office shows.
  service.route('GET', '/admin/mini-apps/attendance/leave-requests', 'admin', ({ userId }) => ({
    leaves: staff.of(userId).flatMap(({ id, name }) => leaves.of(id).map((leave) => ({ ...leave, member_name: name }))),
  }));
  service.route('PATCH', '/admin/mini-apps/attendance/leave-requests/:id', 'admin', ({ userId, params, body }) => {
    // The search covers only the leaves of this company's own staff, so the id of another
    // company's request ends in the 404 below.
    const leave = staff
      .of(userId)
      .flatMap(({ id }) => leaves.of(id))
      .find(({ id }) => id === Number(params.id));
    if (!leave) throw new Refusal(404, 'Introuvable');
    // The choices leave out pending: a decided request can be changed to the other decision but
    // not put back.
    leave.status = choiceField(body, 'status', ['approved', 'rejected']);
    leave.review_note = optional(trimmedField, body, 'review_note');
    return { leave };
  });
}
