import { json, request } from '@/core/api/request';
import { flag, optional, record } from '@/core/api/shapes';

const ERP = '/admin/mini-apps/erp';

export const access = {
  securityStatus: (token: string) =>
    request(`${ERP}/security/status`, {}, token, record({ hasPassword: optional(flag) })),
  setSecurityPassword: (token: string, password: string, currentPassword?: string) =>
    request(
      `${ERP}/security/password`,
      json('POST', { password, currentPassword: currentPassword || undefined }),
      token,
    ),
  confirmSecurityPassword: (token: string, password: string) =>
    request(`${ERP}/security/confirm-password`, json('POST', { password }), token),
};
