/*
 * Asks whether a back-office password exists, sets it and confirms it, all under the same security
 * path.
 */
import { json, request } from '../request';

const ERP = '/admin/mini-apps/erp';

export const access = {
  securityStatus: (token: string) => request<{ hasPassword?: boolean }>(`${ERP}/security/status`, {}, token),
  // An empty `currentPassword` becomes undefined, so a blank input counts as not given rather than
  // as a wrong password.
  setSecurityPassword: (token: string, password: string, currentPassword?: string) =>
    request(
      `${ERP}/security/password`,
      json('POST', { password, currentPassword: currentPassword || undefined }),
      token,
    ),
  confirmSecurityPassword: (token: string, password: string) =>
    request(`${ERP}/security/confirm-password`, json('POST', { password }), token),
};
