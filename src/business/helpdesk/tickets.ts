import type { HelpdeskActivity, HelpdeskTicketRecord } from './records';

const OTHER_STATUS_COLOR = '#6B7280';

export const TICKET_STATUSES = {
  new: '#3B82F6',
  triaging: '#8B5CF6',
  assigned: '#F59E0B',
  in_progress: '#F59E0B',
  waiting_contact: '#6B7280',
  resolved: '#10B981',
  closed: '#6B7280',
  reopened: '#EF4444',
} as const;

const PRIORITY_COLORS: Record<string, string> = {
  low: '#10B981',
  normal: '#6B7280',
  high: '#F59E0B',
  urgent: '#EF4444',
};

const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** Where the catalogue would hold the words for a value of the service's. */
export const statusKey = (status: string): string =>
  `helpdeskList.status${capital(status).replace(/_([a-z])/g, (_, letter: string) => letter.toUpperCase())}`;
export const priorityKey = (priority: string): string => `helpdeskList.priority${capital(priority)}`;

const lookUp = (table: Record<string, string>, key: string) => (Object.hasOwn(table, key) ? table[key] : undefined);

export const statusColor = (status: string): string => lookUp(TICKET_STATUSES, status) ?? OTHER_STATUS_COLOR;
/** None for a priority that the table doesn't know. */
export const priorityColor = (priority: string): string | undefined => lookUp(PRIORITY_COLORS, priority);

export const ticketTitle = ({ subject, id }: HelpdeskTicketRecord): string => subject || `#${id}`;

/** What was said with the contact belongs elsewhere. */
export const isInternal = ({ channel }: HelpdeskActivity): boolean => !channel || channel === 'internal_note';

export const noteText = ({ body, content, note, event_type }: HelpdeskActivity): string =>
  body || content || note || event_type || '';
