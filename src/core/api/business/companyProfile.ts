/*
 * Reads and patches the company profile, and uploads or deletes its logo. The logo is sent as a
 * form, the other fields as JSON.
 */
import { appendFile } from '@/platform/files/formFile';
import type { CompanyProfile } from '../records/business/companyProfile';
import { json, request } from '../request';

const PROFILE = '/admin/business-profile';

export const companyProfile = {
  getCompanyProfile: (token: string) => request<{ profile: CompanyProfile }>(PROFILE, {}, token),
  // The profile may be missing from the answer, so keep the known one in that case.
  patchCompanyProfile: (token: string, fields: Partial<CompanyProfile>) =>
    request<{ profile?: CompanyProfile }>(PROFILE, json('PATCH', fields), token),
  async uploadCompanyLogo(token: string, uri: string, mimeType: string) {
    const form = new FormData();
    const name = uri.slice(uri.lastIndexOf('/') + 1) || 'logo.jpg';
    await appendFile(form, 'logo', { uri, name, mimeType });
    return request<{ logo_url?: string }>(`${PROFILE}/logo`, { method: 'POST', body: form }, token);
  },
  deleteCompanyLogo: (token: string) => request(`${PROFILE}/logo`, { method: 'DELETE' }, token),
};
