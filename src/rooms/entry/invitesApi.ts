import { InviteRedemption, type InviteType, RoomInvite } from '@/core/api/records/rooms';
import { json, request, segment } from '@/core/api/request';
import { record } from '@/core/api/shapes';

export const invitesApi = {
  create: (token: string, roomId: number, type: InviteType = 'room', maxUses?: number) =>
    request('/invites', json('POST', { roomId, type, maxUses }), token, record({ invite: RoomInvite })),
  redeem: (token: string, code: string) =>
    request(`/invites/${segment(code)}/redeem`, { method: 'POST' }, token, InviteRedemption),
};
