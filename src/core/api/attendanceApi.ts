/*
 * Builds the attendance requests: reading the day's status, clocking in and out, listing records,
 * asking for leave and explaining absences. The methods pass the caller's token on and keep
 * nothing between calls. Their type arguments inform the compiler only and check nothing at run
 * time.
 */
import { onlyGiven, percentEncoded, withQuery } from './query';
import type {
  AbsentDay,
  AttendanceMember,
  AttendanceRecord,
  LeaveRequest,
  NewLeaveRequest,
} from './records/business/attendance';
import { json, request } from './request';

export const attendanceApi = {
  // Only `member` is promised by the type: `current` may be null or missing and `week` may be
  // missing.
  getStatus: (token: string) =>
    request<{ member: AttendanceMember; current?: AttendanceRecord | null; week?: AttendanceRecord[] }>(
      '/attendance/me',
      {},
      token,
    ),
  clockIn: (token: string, note?: string) =>
    request<{ record?: AttendanceRecord }>('/attendance/clock-in', json('POST', { note }), token),
  clockOut: (token: string, note?: string) =>
    request<{ record?: AttendanceRecord }>('/attendance/clock-out', json('POST', { note }), token),
  // The filter defaults to an empty object, so it can be left out altogether.
  getRecords: (token: string, filter: Record<string, string | number | boolean | null | undefined> = {}) =>
    request(withQuery('/attendance/records', percentEncoded(onlyGiven(filter))), {}, token),
  submitLeave: (token: string, leave: NewLeaveRequest) =>
    request('/attendance/leave-request', json('POST', leave), token),
  getLeaves: (token: string) => request<{ leaves?: LeaveRequest[] }>('/attendance/leave-requests', {}, token),
  // Both dates are required, so the question mark is written here and needs no `withQuery`.
  getAbsentDays: (token: string, { from, to }: { from: string; to: string }) =>
    request<{ absentDays: AbsentDay[] }>(`/attendance/absent-days?${percentEncoded({ from, to })}`, {}, token),
  saveAbsenceNote: (token: string, absenceDate: string, note: string) =>
    request('/attendance/absence-note', json('PUT', { absenceDate, note }), token),
};
