import type { ActiveFlight } from '@/core/api/records/rooms';

export interface Airport {
  code: string;
  /** The code again where the city is not known. */
  city: string;
}

function airportsOf(pairs: [code: string, city: string | null | undefined][]): Airport[] {
  const airports = new Map(pairs.map(([code, city]) => [code, { code, city: city || code }]));
  return [...airports.values()].sort((one, other) => one.city.localeCompare(other.city));
}

export const departuresOf = (flights: ActiveFlight[]): Airport[] =>
  airportsOf(flights.map(({ departureIata, departureCity }) => [departureIata, departureCity]));

export const arrivalsOf = (flights: ActiveFlight[]): Airport[] =>
  airportsOf(flights.map(({ arrivalIata, arrivalCity }) => [arrivalIata, arrivalCity]));
