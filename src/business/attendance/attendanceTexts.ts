import { apiErrorStatus } from '@/core/api/errorTexts';
import type { AttendanceRecord } from './records';
import { dateIn } from '@/core/format/dates';
import type { TextKey } from '@/i18n';

export const LEAVE_TYPES = {
  vacation: 'attendance.leaveVacation',
  sick: 'attendance.leaveSick',
  unpaid: 'attendance.leaveUnpaid',
  other: 'attendance.leaveOther',
} as const satisfies Record<string, TextKey>;

export type LeaveType = keyof typeof LEAVE_TYPES;

export const leaveLabel = (type: string): TextKey =>
  Object.hasOwn(LEAVE_TYPES, type) ? LEAVE_TYPES[type as LeaveType] : LEAVE_TYPES.other;

const LEAVE_STATUS_STYLES: Record<string, { color: string; label: string }> = {
  pending: { color: '#F59E0B', label: '⏳ En attente' },
  approved: { color: '#10B981', label: '✅ Approuvé' },
  rejected: { color: '#EF4444', label: '❌ Refusé' },
};

export const leaveStatus = (status: string): { color?: string; label: string } =>
  Object.hasOwn(LEAVE_STATUS_STYLES, status) ? LEAVE_STATUS_STYLES[status]! : { label: status };

/** Where the service doesn't say why: only a refusal means that the company does without this. */
export const loadFailureText = (failure: unknown): TextKey =>
  [403, 404].includes(apiErrorStatus(failure) ?? 0) ? 'attendance.notActivated' : 'common.unknownError';

/** The whole minutes between the two ends without the break: "7h05". */
export function formatWorkedTime({ clock_in, clock_out, break_minutes }: AttendanceRecord): string {
  if (!clock_in || !clock_out) return '—';
  const worked = (Date.parse(clock_out) - Date.parse(clock_in)) / 60_000 - (break_minutes ?? 0);
  const minutes = Math.round(Math.max(0, worked));
  const rest = minutes % 60;
  return `${Math.floor(minutes / 60)}h${rest > 0 ? String(rest).padStart(2, '0') : ''}`;
}

// These screens speak of hours in French, whatever the language of the app.
export const clockText = (instant: string): string =>
  dateIn('fr-FR', instant, { hour: '2-digit', minute: '2-digit' });

/** The last three months. A day that the earlier month doesn't have runs over into the next one. */
export function absenceWindow(today: string): { from: string; to: string } {
  const from = new Date(today);
  from.setUTCMonth(from.getUTCMonth() - 3);
  return { from: from.toISOString().slice(0, 10), to: today };
}
