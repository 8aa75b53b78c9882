import type { BusinessAdmin } from '@/core/api/records/account';
import { isBelow } from '@/core/links/webRequests';
import { scriptLiteral as literal } from '@/platform/phone/webHandover';
import { settings } from '@/platform/settings';

const BACKOFFICE_BASE_URL = settings.backOfficeOrigin;

export const backofficeUrl = (path = '/'): string => `${BACKOFFICE_BASE_URL}${path.startsWith('/') ? '' : '/'}${path}`;

export const isBackofficeUrl = (url: string | null | undefined): boolean => Boolean(url && isBelow(url, BACKOFFICE_BASE_URL));

/** Signs a page of the back office in before it begins; a page of any other origin finds nothing. */
export function backofficeSessionJS(adminToken: string | null | undefined, admin: BusinessAdmin | null | undefined): string {
  if (!adminToken || !admin) return 'true;';
  const entries = [
    ['orvane_admin_token', adminToken],
    ['orvane_admin_info', JSON.stringify(admin)],
    ['orvane_admin_id', String(admin.id)],
  ];
  return `try {
  if (window.location.origin === ${literal(new URL(BACKOFFICE_BASE_URL).origin)}) {
    ${entries.map(([key, value]) => `window.sessionStorage.setItem(${literal(key!)}, ${literal(value!)});`).join('\n    ')}
  }
} catch (refused) {}
true;`;
}
