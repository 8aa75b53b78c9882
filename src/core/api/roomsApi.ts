import type {
  KnownRoomMember,
  RailMember,
  RoomDetail,
  RoomFlightStatus,
  RoomGroup,
  RoomMember,
  RoomPlace,
} from './records/rooms';
import { json, request } from './request';

export const roomsApi = {
  members: (token: string, roomId: number) =>
    request<{ members: RoomMember[] }>(`/rooms/${roomId}/members`, {}, token),
  rail: (token: string, roomId: number) =>
    request<{ members: RailMember[]; groups: RoomGroup[] }>(`/rooms/${roomId}/rail`, {}, token),
  knownMembers: (token: string, roomId: number) =>
    request<{ members: KnownRoomMember[] }>(`/rooms/${roomId}/known-members`, {}, token),
  status: (token: string, roomId: number) =>
    request<{ status: RoomFlightStatus | null }>(`/rooms/${roomId}/status`, {}, token),
  get: (token: string, roomId: number) => request<{ room: RoomDetail }>(`/rooms/${roomId}`, {}, token),
  setVisibility: (token: string, roomId: number, isPublic: boolean) =>
    request(`/rooms/${roomId}/visibility`, json('PATCH', { isPublic }), token),
  setLocation: (token: string, roomId: number, location: RoomPlace) =>
    request(`/rooms/${roomId}/location`, json('PATCH', location), token),
  /** An end date of null clears it; an absent one leaves it as it is. */
  setDate: (token: string, roomId: number, flightDate: string, endDate?: string | null) =>
    request<{ room?: Partial<RoomDetail> }>(`/rooms/${roomId}/date`, json('PATCH', { flightDate, endDate }), token),
  setCoverPhoto: (
    token: string,
    roomId: number,
    fields: { coverPhotoUrl?: string | null; coverPhotoCaption?: string | null },
  ) => request(`/rooms/${roomId}/cover-photo`, json('PATCH', fields), token),
  setMembersRailEnabled: (token: string, roomId: number, enabled: boolean) =>
    request(`/rooms/${roomId}/members-rail`, json('PATCH', { enabled }), token),
  setArchived: (token: string, roomId: number, archived: boolean) =>
    request(`/rooms/${roomId}/archive`, json('PATCH', { archived }), token),
  syncClientsGroup: (token: string, roomId: number) =>
    request(`/rooms/${roomId}/sync-clients-group`, { method: 'POST' }, token),
};
