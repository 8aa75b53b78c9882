/**
 * Types clock-in records, leave requests and days of absence; a record with no `clock_out` is
 * still open.
 */
export interface AttendanceMember {
  name: string;
  department?: string | null;
}

export interface AttendanceRecord {
  id: number;
  clock_in: string;
  /** Empty while the record is open. */
  clock_out?: string | null;
  break_minutes?: number | null;
}

export interface LeaveRequest {
  id: number;
  leave_type: string;
  status: string;
  from_date: string;
  to_date: string;
  note?: string | null;
  review_note?: string | null;
}

/**
 * Carries no id, status or review note: those appear only on the `LeaveRequest` that is read.
 */
export interface NewLeaveRequest {
  leave_type: string;
  from_date: string;
  to_date: string;
  note?: string;
}

export interface AbsentDay {
  /** @needed */
  date: string;
  note?: string | null;
}
