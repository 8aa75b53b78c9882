import { json, request } from './request';

export const adminTaxIdLoginApi = {
  login: (taxId: string, password: string) =>
    request('/admin/auth/login-by-tax-id', json('POST', { taxId, password })),
};
