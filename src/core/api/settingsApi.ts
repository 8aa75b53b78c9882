import { request } from './request';

export const settingsApi = {
  public: (token: string) => request<{ videoMaxDurationSeconds?: number }>('/settings/public', {}, token),
};
