import { json, request } from '@/core/api/request';
import { flag, optional, orNull, record } from '@/core/api/shapes';
import { type ShabbatChange, ShabbatSettings, ShabbatUpcoming } from './records';

export const shabbatApi = {
  getSettings: (token: string) =>
    request('/shabbat/settings', {}, token, record({ settings: ShabbatSettings, upcoming: orNull(ShabbatUpcoming) })),
  updateSettings: (token: string, change: ShabbatChange) =>
    request('/shabbat/settings', json('PUT', change), token, record({ success: optional(flag) })),
};
