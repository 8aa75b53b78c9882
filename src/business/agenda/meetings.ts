import { apiErrorCode, apiErrorStatus } from '@/core/api/errorTexts';
import type { AgendaMeeting } from './records';
import { isolated, timeSpan } from '@/core/format/direction';
import { isoToDdmmyyyy } from '@/core/format/dates';
import type { TextKey } from '@/i18n';

interface MeetingType {
  icon: string;
  label: TextKey;
}

/** In the order in which the form offers them. */
export const MEETING_TYPES: Record<string, MeetingType> = {
  in_person: { icon: '📍', label: 'agenda.typeInPerson' },
  phone: { icon: '📞', label: 'agenda.typePhone' },
  video: { icon: '💻', label: 'agenda.typeVideo' },
  other: { icon: '📅', label: 'agenda.typeOther' },
};

interface MeetingStatus {
  label?: TextKey;
  background: string;
  text: string;
}

export const MEETING_STATUSES: Record<string, MeetingStatus & { label: TextKey }> = {
  scheduled: { label: 'agenda.statusScheduled', background: '#eff6ff', text: '#1d4ed8' },
  confirmed: { label: 'agenda.statusConfirmed', background: '#f0fdf4', text: '#15803d' },
  cancelled: { label: 'agenda.statusCancelled', background: '#fef2f2', text: '#b91c1c' },
  completed: { label: 'agenda.statusCompleted', background: '#f3f4f6', text: '#374151' },
  no_show: { label: 'agenda.statusNoShow', background: '#fffbeb', text: '#b45309' },
};

export const typeIcon = (type: string): string =>
  Object.hasOwn(MEETING_TYPES, type) ? MEETING_TYPES[type]!.icon : '📅';

export const statusOf = (status: string): MeetingStatus =>
  Object.hasOwn(MEETING_STATUSES, status)
    ? MEETING_STATUSES[status]!
    : { ...MEETING_STATUSES.scheduled!, label: undefined };

export const linkIcon = ({ meeting_provider }: AgendaMeeting): string => (meeting_provider === 'zoom' ? '🎥' : '🔗');

/** What each filter asks the service for. */
export const AGENDA_FILTERS = {
  upcoming: { label: 'agenda.filterUpcoming', query: (today) => ({ from: today }) },
  all: { label: 'agenda.filterAll', query: () => ({}) },
  past: { label: 'agenda.filterPast', query: (today) => ({ to: today }) },
  cancelled: { label: 'agenda.filterCancelled', query: () => ({ status: 'cancelled' }) },
} satisfies Record<string, { label: TextKey; query: (today: string) => { from?: string; to?: string; status?: string } }>;

export type AgendaFilter = keyof typeof AGENDA_FILTERS;

interface MeetingGroup {
  /** The date as the service writes it; empty for meetings without one. */
  title: string;
  data: AgendaMeeting[];
}

/** Day by day, the earliest first; within a day the service's order holds. */
export function groupByDate(meetings: readonly AgendaMeeting[]): MeetingGroup[] {
  const groups = new Map<string, AgendaMeeting[]>();
  for (const meeting of meetings) {
    const day = meeting.meeting_date || '';
    const group = groups.get(day);
    if (group) group.push(meeting);
    else groups.set(day, [meeting]);
  }
  return [...groups]
    .map(([title, data]) => ({ title, data }))
    .sort((one, other) => one.title.localeCompare(other.title));
}

export const groupHeading = ({ title }: MeetingGroup): string => isoToDdmmyyyy(title) || '—';

const clock = (time: string | null) => (time ?? '').slice(0, 5);

/** "14:00 → 15:00  ·  📍 Bureau" */
export function whenAndWhere({ start_time, end_time, location }: AgendaMeeting): string {
  const time = end_time ? timeSpan(clock(start_time), clock(end_time)) : clock(start_time);
  return location ? `${time}  ·  📍 ${isolated(location)}` : time;
}

const NO_ZOOM = 'zoom_not_connected';

/** Whether no video link came because the company has connected no Zoom account. */
export const needsZoomAccount = (failure: unknown): boolean =>
  apiErrorStatus(failure) === 402 ||
  apiErrorCode(failure) === NO_ZOOM ||
  (failure instanceof Error && failure.message.includes(NO_ZOOM));
