/*
 * Reads and changes one room at a time, each call naming it by a numeric id in the path. Reads
 * give request a shape and throw ApiError when the answer can't be used. Changes go out as small
 * PATCH bodies built by json, and a success resolves whatever its answer lacks.
 */
import {
  KnownRoomMember,
  RailMember,
  RoomDetail,
  RoomFlightStatus,
  RoomGroup,
  RoomMember,
  type RoomPlace,
} from './records/rooms';
import { json, request } from './request';
import { list, optional, orNull, partial, record } from './shapes';

export const roomsApi = {
  members: (token: string, roomId: number) =>
    request(`/rooms/${roomId}/members`, {}, token, record({ members: list(RoomMember) })),
  // The two lists are judged together: if no member can be read but a group can, members is [] and
  // the call still succeeds.
  rail: (token: string, roomId: number) =>
    request(`/rooms/${roomId}/rail`, {}, token, record({ members: list(RailMember), groups: list(RoomGroup) })),
  knownMembers: (token: string, roomId: number) =>
    request(`/rooms/${roomId}/known-members`, {}, token, record({ members: list(KnownRoomMember) })),
  // A null or absent status reads as null, but a status object that came and can't be read makes
  // the call throw, so it never passes for no status.
  status: (token: string, roomId: number) =>
    request(`/rooms/${roomId}/status`, {}, token, record({ status: orNull(RoomFlightStatus) })),
  get: (token: string, roomId: number) => request(`/rooms/${roomId}`, {}, token, record({ room: RoomDetail })),
  setVisibility: (token: string, roomId: number, isPublic: boolean) =>
    request(`/rooms/${roomId}/visibility`, json('PATCH', { isPublic }), token),
  setLocation: (token: string, roomId: number, location: RoomPlace) =>
    request(`/rooms/${roomId}/location`, json('PATCH', location), token),
  /** An end date of null clears it; an absent one leaves it as it is. */
  setDate: (token: string, roomId: number, flightDate: string, endDate?: string | null) =>
    request(
      `/rooms/${roomId}/date`,
      json('PATCH', { flightDate, endDate }),
      token,
      record({ room: optional(partial(RoomDetail)) }),
    ),
  // Only the keys present are sent: { coverPhotoCaption: null } sends that null and says nothing
  // about the URL, since JSON.stringify drops undefined values.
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
