/*
 * Reads and updates the Shabbat settings without a shape, so the type arguments are only asserted
 * and the answers reach the caller unchecked.
 */
import type { ShabbatChange, ShabbatSettings, ShabbatUpcoming } from './records/miniapps';
import { json, request } from './request';

export const shabbatApi = {
  getSettings: (token: string) =>
    request<{ settings: ShabbatSettings; upcoming: ShabbatUpcoming | null }>('/shabbat/settings', {}, token),
  updateSettings: (token: string, change: ShabbatChange) =>
    request<{ success?: boolean }>('/shabbat/settings', json('PUT', change), token),
};
