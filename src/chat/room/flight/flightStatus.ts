import type { RoomFlightStatus } from '@/core/api/records/rooms';
import { formatTime } from '@/core/format/dates';
import type { Translate } from '@/i18n';

interface FlightStatusDescription {
  label: string;
  tone: 'success' | 'warning' | 'danger' | 'primary';
  /** The gate, or the belt where the luggage arrives. */
  extra: string | null;
  /** When and from where it leaves. */
  info: string | null;
}

function departureLine(status: RoomFlightStatus): string | null {
  const time = formatTime(status.estimated_departure || status.scheduled_departure || '');
  const parts = [
    time && `✈ ${time}`,
    status.departure_airport_iata,
    status.departure_terminal && `T${status.departure_terminal}`,
  ].filter(Boolean);
  return parts.join(' · ') || null;
}

/** The state of a flight in words. The service writes it freely, so it is recognised by what it contains. */
export function describeFlightStatus(t: Translate, status: RoomFlightStatus): FlightStatusDescription {
  const said = (status.status ?? '').toLowerCase();
  const { gate, baggage_belt: belt, delay_minutes: minutes } = status;
  const extra = gate ? t('flightStatus.gate', { gate }) : null;
  const info = departureLine(status);

  if (said.includes('cancel')) return { label: t('flightStatus.cancelled'), tone: 'danger', extra: null, info: null };
  if (said.includes('board')) return { label: t('flightStatus.boarding'), tone: 'primary', extra, info };
  if (said.includes('land') || said.includes('arriv')) {
    const beltLine = belt ? t('flightStatus.baggageBelt', { belt }) : null;
    return { label: t('flightStatus.landed'), tone: 'success', extra: beltLine, info: null };
  }
  if (minutes && minutes > 0) return { label: t('flightStatus.delayed', { minutes }), tone: 'warning', extra, info };
  return { label: t('flightStatus.onTime'), tone: 'success', extra, info };
}
