import { json, request } from './request';
import { record, text } from './shapes';

export const teamActivationApi = {
  redeem: (token: string, code: string) =>
    request('/team-activation/redeem', json('POST', { code }), token, record({ teamMemberName: text })),
};
