import { json, request } from '@/core/api/request';
import { record, text } from '@/core/api/shapes';

export const teamActivationApi = {
  redeem: (token: string, code: string) =>
    request('/team-activation/redeem', json('POST', { code }), token, record({ teamMemberName: text })),
};
