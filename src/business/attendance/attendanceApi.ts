import { onlyGiven, percentEncoded, withQuery } from '@/core/api/query';
import { json, request } from '@/core/api/request';
import { list, maybe, optional, record } from '@/core/api/shapes';
import { AbsentDay, AttendanceMember, AttendanceRecord, LeaveRequest, type NewLeaveRequest } from './records';

export const attendanceApi = {
  getStatus: (token: string) =>
    request(
      '/attendance/me',
      {},
      token,
      record({ member: maybe(AttendanceMember), current: maybe(AttendanceRecord), week: optional(list(AttendanceRecord)) }),
    ),
  clockIn: (token: string, note?: string) =>
    request('/attendance/clock-in', json('POST', { note }), token, record({ record: optional(AttendanceRecord) })),
  clockOut: (token: string, note?: string) =>
    request('/attendance/clock-out', json('POST', { note }), token, record({ record: optional(AttendanceRecord) })),
  getRecords: (token: string, filter: Record<string, string | number | boolean | null | undefined> = {}) =>
    request(withQuery('/attendance/records', percentEncoded(onlyGiven(filter))), {}, token),
  submitLeave: (token: string, leave: NewLeaveRequest) =>
    request('/attendance/leave-request', json('POST', leave), token),
  getLeaves: (token: string) =>
    request('/attendance/leave-requests', {}, token, record({ leaves: optional(list(LeaveRequest)) })),
  getAbsentDays: (token: string, { from, to }: { from: string; to: string }) =>
    request(
      `/attendance/absent-days?${percentEncoded({ from, to })}`,
      {},
      token,
      record({ absentDays: list(AbsentDay) }),
    ),
  saveAbsenceNote: (token: string, absenceDate: string, note: string) =>
    request('/attendance/absence-note', json('PUT', { absenceDate, note }), token),
};
