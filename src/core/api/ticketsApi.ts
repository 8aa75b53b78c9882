import { percentEncoded } from './query';
import { ActiveFlight, JoinedRoom, type NewTicket, RoomTicket } from './records/rooms';
import { json, request } from './request';
import { list, record } from './shapes';

export const ticketsApi = {
  list: (token: string, archived = false) =>
    request(`/tickets?archived=${archived}`, {}, token, record({ tickets: list(RoomTicket) })),
  create: (token: string, ticket: NewTicket) =>
    request('/tickets', json('POST', ticket), token, record({ room: JoinedRoom })),
  activeFlights: (token: string, date: string) =>
    request(`/tickets/active-flights?${percentEncoded({ date })}`, {}, token, record({ flights: list(ActiveFlight) })),
  leaveRoom: (token: string, roomId: number) => request(`/tickets/room/${roomId}`, { method: 'DELETE' }, token),
};
