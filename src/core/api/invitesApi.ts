/*
 * Creates an invite to a room and redeems one by its code.
 */
import type { InviteRedemption, InviteType, RoomInvite } from './records/rooms';
import { json, request, segment } from './request';

export const invitesApi = {
  create: (token: string, roomId: number, type: InviteType = 'room', maxUses?: number) =>
    request<{ invite: RoomInvite }>('/invites', json('POST', { roomId, type, maxUses }), token),
  // The code is free text, so it goes through `segment` before it enters the path, unlike numeric
  // ids.
  redeem: (token: string, code: string) =>
    request<InviteRedemption>(`/invites/${segment(code)}/redeem`, { method: 'POST' }, token),
};
