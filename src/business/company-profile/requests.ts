import { json, request } from '@/core/api/request';
import { optional, record, text } from '@/core/api/shapes';
import { appendFile } from '@/platform/files/formFile';
import { CompanyProfile } from './records';

const PROFILE = '/admin/business-profile';

export const companyProfile = {
  getCompanyProfile: (token: string) => request(PROFILE, {}, token, record({ profile: CompanyProfile })),
  patchCompanyProfile: (token: string, fields: Partial<CompanyProfile>) =>
    request(PROFILE, json('PATCH', fields), token, record({ profile: optional(CompanyProfile) })),
  async uploadCompanyLogo(token: string, uri: string, mimeType: string) {
    const form = new FormData();
    const name = uri.slice(uri.lastIndexOf('/') + 1) || 'logo.jpg';
    await appendFile(form, 'logo', { uri, name, mimeType });
    return request(`${PROFILE}/logo`, { method: 'POST', body: form }, token, record({ logo_url: optional(text) }));
  },
  deleteCompanyLogo: (token: string) => request(`${PROFILE}/logo`, { method: 'DELETE' }, token),
};
