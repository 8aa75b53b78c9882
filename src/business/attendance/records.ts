import { id, maybe, needed, number, type Of, record, text } from '@/core/api/shapes';

export type AttendanceMember = Of<typeof AttendanceMember>;
export const AttendanceMember = record({
  name: text,
  department: maybe(text),
});

export type AttendanceRecord = Of<typeof AttendanceRecord>;
export const AttendanceRecord = record({
  id,
  clock_in: text,
  /** Empty while the record is open. */
  clock_out: maybe(text),
  break_minutes: maybe(number),
});

export type LeaveRequest = Of<typeof LeaveRequest>;
export const LeaveRequest = record({
  id,
  leave_type: text,
  status: text,
  from_date: text,
  to_date: text,
  note: maybe(text),
  review_note: maybe(text),
});

export interface NewLeaveRequest {
  leave_type: string;
  from_date: string;
  to_date: string;
  note?: string;
}

export type AbsentDay = Of<typeof AbsentDay>;
export const AbsentDay = record({
  date: needed(text),
  note: maybe(text),
});
