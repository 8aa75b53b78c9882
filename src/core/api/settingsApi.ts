/*
 * Reads the public settings, leaving out videoMaxDurationSeconds unless it reads as a finite
 * number.
 */
import { request } from './request';
import { number, optional, record } from './shapes';

export const settingsApi = {
  public: (token: string) =>
    request('/settings/public', {}, token, record({ videoMaxDurationSeconds: optional(number) })),
};
