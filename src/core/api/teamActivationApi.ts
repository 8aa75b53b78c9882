import { json, request } from './request';

export const teamActivationApi = {
  redeem: (token: string, code: string) =>
    request<{ teamMemberName: string }>('/team-activation/redeem', json('POST', { code }), token),
};
