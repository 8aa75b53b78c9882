import type { PlaceSuggestion, NewTicket } from '@/core/api/records/rooms';
import type { ContextTypeKey } from '@/core/format/contextTypes';
import type { EventTypeDefinition } from '@/core/format/eventTypes';
import { type DateProblem, readRoomDates } from '../roomDates';

/** What the user has typed and chosen, as it stands in the fields. */
export interface TicketForm {
  contextType: ContextTypeKey;
  /** The ticket's reference, or an event's name. */
  reference: string;
  date: string;
  endDate: string;
  bookingReference: string;
  seat: string;
  isPublic: boolean;
  place: PlaceSuggestion | null;
  eventType: string;
}

export const emptyTicketForm: TicketForm = {
  contextType: 'flight',
  reference: '',
  date: '',
  endDate: '',
  bookingReference: '',
  seat: '',
  isPublic: false,
  place: null,
  eventType: '',
};

type TicketProblem = 'errorEventTypeRequired' | 'errorRequired' | DateProblem;

const MOST_SUGGESTIONS = 8;

const randomCharacters = (count: number) =>
  Array.from({ length: count }, () => Math.floor(Math.random() * 36).toString(36))
    .join('')
    .toUpperCase();

/** Tells events of the same kind and name apart. */
export const generateUniqueSuffix = () => randomCharacters(4);

/** An event has no booking, but every ticket needs its reference. */
const generatePlaceholderPnr = () => `AUTRE-${randomCharacters(8)}`;

function eventTitle(eventType: string, name: string, suffix: string): string {
  return `${[eventType.trim(), name.trim()].filter(Boolean).join(' - ')} #${suffix}`;
}

/** The first thing that is wrong with the form, or the ticket to send. */
export function readTicket(
  form: TicketForm,
  eventSuffix: string,
  friendGroupId?: number,
): { problem: TicketProblem } | { problem: null; ticket: NewTicket } {
  const isEvent = form.contextType === 'other';
  const eventType = form.eventType.trim();
  if (isEvent && !eventType) return { problem: 'errorEventTypeRequired' };
  const title = isEvent ? eventTitle(eventType, form.reference, eventSuffix) : form.reference.trim();
  const pnr = isEvent ? generatePlaceholderPnr() : form.bookingReference.trim();
  if (!title || !form.date.trim() || !pnr) return { problem: 'errorRequired' };

  const dates = readRoomDates(form.date, form.endDate);
  if (dates.problem) return dates;

  const { start: flightDate, end } = dates;
  const ticket = { flightNumber: title.toUpperCase(), flightDate, endDate: end ?? undefined, pnr, contextType: form.contextType, friendGroupId };
  if (!isEvent) return { problem: null, ticket: { ...ticket, seat: form.seat.trim() || undefined } };
  const { isPublic, place } = form;
  return {
    problem: null,
    ticket: {
      ...ticket,
      isPublic,
      eventType,
      locationLabel: place?.name,
      latitude: place?.lat,
      longitude: place?.lon,
    },
  };
}

/** What the typed text may become; a type that is written out already is no suggestion. */
export function suggestEventTypes(types: EventTypeDefinition[], typed: string): EventTypeDefinition[] {
  const query = typed.trim().toLowerCase();
  return types
    .filter(({ label }) => label.toLowerCase().includes(query) && label.toLowerCase() !== query)
    .slice(0, MOST_SUGGESTIONS);
}
