import { percentEncoded } from './query';
import type { ActiveFlight, JoinedRoom, NewTicket, RoomTicket } from './records/rooms';
import { json, request } from './request';

export const ticketsApi = {
  list: (token: string, archived = false) =>
    request<{ tickets: RoomTicket[] }>(`/tickets?archived=${archived}`, {}, token),
  create: (token: string, ticket: NewTicket) =>
    request<{ room: JoinedRoom }>('/tickets', json('POST', ticket), token),
  activeFlights: (token: string, date: string) =>
    request<{ flights: ActiveFlight[] }>(`/tickets/active-flights?${percentEncoded({ date })}`, {}, token),
  leaveRoom: (token: string, roomId: number) => request(`/tickets/room/${roomId}`, { method: 'DELETE' }, token),
};
